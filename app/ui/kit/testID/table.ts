/**
 * The test ids of all elements that UI automation uses, by screen or component. Scripts outside this repository use them. So an
 * id never changes, even if its element moves.
 */
export const TEST_ID = {
  ACTION_SECTION_TITLE: {
    ACTION: 'action_section_title_action',
    COLLAPSE: 'action_section_title_collapse',
    TITLE: 'action_section_title_title',
  },
  ACTION_SHEET: {
    ITEM: 'action_sheet_item',
  },
  ACTIVITY_LIST_ITEM: {
    MESSAGE: 'activity_list_item_message',
  },
  ADD_MENU: {
    ADD: 'add_menu_add',
    ADD_TO: 'add_menu_add_to',
    APPOINTMENT_MENU_ITEM: 'add_menu_appointment_menu_item',
    CLOSE: 'add_menu_close',
    GROUP_CLASS: 'add_menu_group_class',
    LOCATION: 'add_menu_location',
    ONE_ON_ONE_APPT: 'add_menu_one_on_one_appt',
    TIME_SLOT: 'add_menu_time_slot',
    TRAINER_INFO: 'add_menu_trainer_info',
  },
  APPOINTMENTS: {
    CLOSE_BOOKED_POPUP: 'appointments_close_booked_popup',
    SELF_BOOK_ITEM: 'appointments_self_book_item',
    TIME_SLOT: 'appointments_time_slot',
    TYPE: 'appointments_type',
  },
  APPOINTMENT_CANCEL_REASON: {
    OTHER_REASON: 'appointment_cancel_reason_other_reason',
    REASON_ITEM: 'appointment_cancel_reason_reason_item',
  },
  BADGE: {
    COUNT: 'badge_count',
  },
  BODY_STATS: {
    BODY_MASS_INDEX: 'body_stats_body_mass_index',
    INPUT: 'body_stats_input',
    VALUE: 'body_stats_value',
  },
  BUTTONS: {
    BANNER_BUTTON: 'buttons_banner_button',
    LINK_BUTTON: 'buttons_link_button',
    PURE_BUTTON: 'buttons_pure_button',
    REMOVE_BUTTON: 'buttons_remove_button',
    STYLED_BUTTON: 'buttons_styled_button',
    SWIPE_BUTTON: 'buttons_swipe_button',
  },
  CALENDAR: {
    VIEW: 'calendar_view',
  },
  CALENDAR_NEW: {
    CLOSE_MODAL: 'calendar_new_close_modal',
  },
  CAMERA: {
    SHUTTER: 'camera_shutter',
    STOP: 'camera_stop',
    SWITCH: 'camera_switch',
  },
  CARDIO_INPUTS_DATA: {
    UNIT: 'cardio_inputs_data_unit',
    VALUE: 'cardio_inputs_data_value',
  },
  CARDIO_SUBMENU: {
    ICON: 'cardio_submenu_icon',
    OPTIONS: 'cardio_submenu_options',
    ROW: 'cardio_submenu_row',
  },
  CAROUSEL: {
    TILE: 'carousel_tile',
    TILE_BUTTON: 'carousel_tile_button',
    TILE_DATE_TIME: 'carousel_tile_date_time',
    TILE_NAME: 'carousel_tile_name',
  },
  CHALLENGES: {
    ADD_PARTICIPANTS_BUTTON: 'challenges_add_participants_button',
    ADD_PARTICIPANTS_MENU_BUTTON: 'challenges_add_participants_menu_button',
    ADD_PARTICIPANT_LIST_ITEM: 'challenges_add_participant_list_item',
    ADD_TRAINER_LIST_ITEM: 'challenges_add_trainer_list_item',
    CHALLENGE_LIST_ITEM: 'challenges_challenge_list_item',
    CHALLENGE_LIST_ITEM_JOIN: 'challenges_challenge_list_item_join',
    CHALLENGE_LIST_ITEM_TITLE: 'challenges_challenge_list_item_title',
    CHALLENGE_LIST_ITEM_USERS: 'challenges_challenge_list_item_users',
    DASHBOARD_TILE: 'challenges_dashboard_tile',
    LEADERBOARD_PARTICIPANT_LIST_ITEM: 'challenges_leaderboard_participant_list_item',
    LEADER_LIST_ITEM: 'challenges_leader_list_item',
    OPEN_PARTICIPANT_LIST: 'challenges_open_participant_list',
    RULES_TOOLTIP: 'challenges_rules_tooltip',
    THRESHOLD_PARTICIPANT_LIST_ITEM: 'challenges_threshold_participant_list_item',
  },
  CLASS_FILTERS: {
    APPLY_FROM_SEARCH: 'class_filters_apply_from_search',
    APPLY_LOCATION_FILTER: 'class_filters_apply_location_filter',
    APPLY_TIME_OF_DAY_FILTER: 'class_filters_apply_time_of_day_filter',
    OPEN_CLASS_FILTERS_SCREEN: 'class_filters_open_class_filters_screen',
    OPEN_FILTER_SCREEN: 'class_filters_open_filter_screen',
    SELCT_TIME_OF_THE_DAY: 'class_filters_selct_time_of_the_day',
  },
  CLASS_OFFERING: {
    LIST_ITEM: 'class_offering_list_item',
  },
  CLIENTS: {
    CLIENT_ITEM: 'clients_client_item',
  },
  CLIENT_PROFILE: {
    STATUS_ITEM: {
      BUTTON: 'client_profile_status_item_button',
    },
  },
  CLUBS: {
    CLUB_LOCATION: 'clubs_club_location',
    FACEBOOK: 'clubs_facebook',
    FAVORITE: 'clubs_favorite',
    INSTAGRAM: 'clubs_instagram',
    MAKE_CALL: 'clubs_make_call',
    MAP_VIEW: 'clubs_map_view',
    MY_LOCATION: 'clubs_my_location',
    TOGGLE_WORK_HOUR: 'clubs_toggle_work_hour',
    TWITTER: 'clubs_twitter',
    WEBSITE: 'clubs_website',
  },
  CONNECT: {
    BUY_ITEM: 'connect_buy_item',
  },
  CONVERT_PROSPECT: {
    BANNER: 'convert_prospect_banner',
  },
  CUSTOM_CLIENT_RECIPE: {
    ADD_DIRECTION_STEP: 'custom_client_recipe_add_direction_step',
    DIRECTION_STEP_INPUT: 'custom_client_recipe_direction_step_input',
    NAME_INPUT: 'custom_client_recipe_name_input',
  },
  DASHBOARD: {
    MEMBERSHIP_BARCODE: 'dashboard_membership_barcode',
    OPEN_CALENDAR: 'dashboard_open_calendar',
    REFRESH_CALENDAR: 'dashboard_refresh_calendar',
    UPCOMING_APPOINTMENTS_LIST_ITEM_BOOK: 'dashboard_upcoming_appointments_list_item_book',
    UPCOMING_APPOINTMENTS_LIST_ITEM_TOUCHABLE_OPACITY: 'dashboard_upcoming_appointments_list_item_touchable_opacity',
    UPCOMING_APPOINTMENTS_LIST_SEE_MORE: 'dashboard_upcoming_appointments_list_see_more',
    UPCOMING_CLASSES_LIST_ITEM_TOUCHABLE_OPACITY: 'dashboard_upcoming_classes_list_item_touchable_opacity',
  },
  DATE_LIST_ITEM: {
    DATE: 'date_list_item_date',
    VIEW: 'date_list_item_view',
  },
  DAY_NAVIGATION: {
    BACK: 'day_navigation_back',
    DATE: 'day_navigation_date',
    FORWARD: 'day_navigation_forward',
    SELECTED_DAY: 'day_navigation_selected_day',
    TODAY: 'day_navigation_today',
  },
  EXERCISE_ITEM: {
    BUTTON: 'exercise_item_button',
    MENU: 'exercise_item_menu',
    NAME: 'exercise_item_name',
    TARGET: 'exercise_item_target',
  },
  EXERCISE_STATS: {
    ROW_NAME: 'exercise_stats_row_name',
    ROW_VALUE: 'exercise_stats_row_value',
  },
  EXPANDABLE_MENU: {
    ITEM: 'expandable_menu_item',
  },
  FILTER_BUTTON: {
    OPEN: 'filter_button_open',
  },
  FOOD_BARCODE_SCANNER: {
    FLASH_BUTTON: 'food_barcode_scanner_flash_button',
    FOOD_SELECT_ITEM: 'food_barcode_scanner_food_select_item',
    MANUAL_BUTTON: 'food_barcode_scanner_manual_button',
  },
  FOOD_ITEM: {
    BUTTON: 'food_item_button',
    SUBTITLE: 'food_item_subtitle',
    TITLE: 'food_item_title',
    VIEW: 'food_item_view',
    SELECTABLE: {
      BUTTON: 'food_item_selectable_button',
      VIEW: 'food_item_selectable_view',
    },
  },
  FULL_SCREEN_LOADER: {
    VIEW: 'full_screen_loader_view',
  },
  GOALS: {
    ITEM_VIEW: 'goals_item_view',
    TILE: {
      BUTTON: 'goals_tile_button',
    },
    WEIGHT_GOAL: {
      INPUT: 'goals_weight_goal_input',
    },
  },
  GROCERY_LIST: {
    CATEGORY_COLLAPSABLE: 'grocery_list_category_collapsable',
    CLEAR_ALL: 'grocery_list_clear_all',
    FILTER_OPTION: 'grocery_list_filter_option',
    GENERATE_BUTTON: 'grocery_list_generate_button',
    MEAL_ITEM: 'grocery_list_meal_item',
    SPECIAL_MEAL_ITEM: 'grocery_list_special_meal_item',
    NUMBER_OF_PEOPLE_MENU: {
      OPTION: 'grocery_list_number_of_people_menu_option',
      TRIGGER: 'grocery_list_number_of_people_menu_trigger',
    },
  },
  GROUP_ITEM: {
    BUTTON: 'group_item_button',
    JOIN: 'group_item_join',
    NAME: 'group_item_name',
    ROLE: 'group_item_role',
  },
  GROUP_MEMBER: {
    BUTTON: 'group_member_button',
    ROLE: 'group_member_role',
  },
  HABITS: {
    MENU_ITEM: 'habits_menu_item',
  },
  HEADER_DROPDOWN: {
    MENU_ITEM: 'header_dropdown_menu_item',
  },
  HEALTH_DATA: {
    INPUT: 'health_data_input',
  },
  HINT_BUTTON: 'hint_button',
  IMAGE_PREVIEW: {
    VIEW: 'image_preview_view',
  },
  INFO: {
    IMAGE: 'info_image',
    IMAGE_COMPLETED: 'info_image_completed',
    TARGET: 'info_target',
    TIMER: 'info_timer',
    TITLE: 'info_title',
  },
  INFO_BLOCK: {
    ACTION: 'info_block_action',
    TEXT: 'info_block_text',
    TITLE: 'info_block_title',
  },
  INSTRUCTIONS: {
    ADD: 'instructions_add',
    EDIT: 'instructions_edit',
    TEXT: 'instructions_text',
  },
  ITEM_VALUE: {
    LABEL: 'item_value_label',
  },
  LABEL: {
    INPUT: 'label_input',
    TEXT: 'label_text',
  },
  LIST: {
    RIGHT_BUTTON: 'list_right_button',
  },
  LITE_APP_DASHBOARD: {
    ADD_WALLET: 'lite_app_dashboard_add_wallet',
    PAY: 'lite_app_dashboard_pay',
  },
  LOGIN_SCREEN: {
    SIGN_UP: 'login_screen_sign_up',
  },
  LOGIN_SEQ: {
    PLAY_BUTTON: 'login_seq_play_button',
    SKIP: 'login_seq_skip',
    SUBMIT: 'login_seq_submit',
  },
  MAKE_PAYMENT: {
    MAKE_A_PAYMENT_BUTTON: 'make_payment_make_a_payment_button',
    PAY_NOW: 'make_payment_pay_now',
  },
  MANAGE_EXERCISE: {
    INSTRUCTIONS_EDIT_BUTTON: 'manage_exercise_instructions_edit_button',
    INSTRUCTIONS_TEXT: 'manage_exercise_instructions_text',
    NAME_BUTTON: 'manage_exercise_name_button',
    TAGS_EDIT_BUTTON: 'manage_exercise_tags_edit_button',
    TAGS_FILTER_LIST_ITEM: 'manage_exercise_tags_filter_list_item',
    TAG_LABEL: 'manage_exercise_tag_label',
    TYPE_BUTTON: 'manage_exercise_type_button',
  },
  MEALS_FIT_NUTRITION_GOAL: {
    SWITCH: 'meals_fit_nutrition_goal_switch',
  },
  MEALS_LIST_FOOD_ITEM: {
    BUTTON: 'meals_list_food_item_button',
    SUBTITLE: 'meals_list_food_item_subtitle',
  },
  MEAL_CAMERA: {
    OPEN_LIBRARY: 'meal_camera_open_library',
    SKIP_PHOTO: 'meal_camera_skip_photo',
    TAKE_PICTURE: 'meal_camera_take_picture',
  },
  MEAL_FOOD: {
    SERVING_AMOUNT_INPUT: 'meal_food_serving_amount_input',
  },
  MEAL_FOOD_CAL: {
    AMOUNT: 'meal_food_cal_amount',
  },
  MEAL_FOOD_INFO: {
    SUBTITLE: 'meal_food_info_subtitle',
    TITLE: 'meal_food_info_title',
  },
  MEAL_FOOD_PICKER: {
    HEADER_TITLE: {
      AMOUNT: 'meal_food_picker_header_title_amount',
      CALORIES: 'meal_food_picker_header_title_calories',
    },
  },
  MEAL_PLANNER: {
    ATE_THIS_CALENDAR: 'meal_planner_ate_this_calendar',
    ATE_THIS_TODAY: 'meal_planner_ate_this_today',
    CALORIES_DIFFERENCE: 'meal_planner_calories_difference',
    CALORIES_PER_DAY: 'meal_planner_calories_per_day',
    ITEM: 'meal_planner_item',
    REFRESH_BUTTON: 'meal_planner_refresh_button',
    SWAP_IN_LIST_SWIPE: 'meal_planner_swap_in_list_swipe',
  },
  MEAL_RECIPE: {
    CHANGE_SERVINGS: 'meal_recipe_change_servings',
  },
  MEAL_TABS: {
    DISCOVER_TAB: 'meal_tabs_discover_tab',
    FAVORITES_TAB: 'meal_tabs_favorites_tab',
    LOG_MEAL: 'meal_tabs_log_meal',
    OPEN_CALENDAR: 'meal_tabs_open_calendar',
    RECIPES_TAB: 'meal_tabs_recipes_tab',
  },
  MEAL_TRACKER: {
    ADD_CLIENT_RECIPE: 'meal_tracker_add_client_recipe',
    ADD_MEAL: 'meal_tracker_add_meal',
    ADD_PHOTO_BUTTON: 'meal_tracker_add_photo_button',
    CUSTOM_FOOD_INPUT: 'meal_tracker_custom_food_input',
    CUSTOM_FOOD_INPUT_LABEL: 'meal_tracker_custom_food_input_label',
    CUSTOM_FOOD_SERVING_NAME_ALERT_TRIGGER: 'meal_tracker_custom_food_serving_name_alert_trigger',
    CUSTOM_FOOD_SERVING_SIZE_FRACTION_SELECT_TRIGGER: 'meal_tracker_custom_food_serving_size_fraction_select_trigger',
    CUSTOM_FOOD_SERVING_SIZE_INPUT: 'meal_tracker_custom_food_serving_size_input',
    MEAL_FOOD_INFO: 'meal_tracker_meal_food_info',
    MEAL_IMAGE_CHANGE_BUTTON: 'meal_tracker_meal_image_change_button',
    MEAL_PHOTO_PREVIEW: 'meal_tracker_meal_photo_preview',
    MFP_REAUTH_BANNER_CLOSE: 'meal_tracker_mfp_reauth_banner_close',
    MFP_REAUTH_BANNER_REFRESH: 'meal_tracker_mfp_reauth_banner_refresh',
    USDA_TOOLTIP: 'meal_tracker_usda_tooltip',
  },
  MEAL_TRACKING: {
    SELECTABLE_ITEM: 'meal_tracking_selectable_item',
  },
  MEMBERSHIP: {
    CHECKOUT_MEMBERSHIP_PLAN_HIDE_PAYMENT_DETAILS: 'membership_checkout_membership_plan_hide_payment_details',
    CLOSE_PRIVACY_SETTINGS_BOTTOM_SHEET: 'membership_close_privacy_settings_bottom_sheet',
    DOWNLOAD_AGREEMENT: 'membership_download_agreement',
    FREEZE: 'membership_freeze',
    OPEN_CANCEL_REASONS: 'membership_open_cancel_reasons',
    OPEN_PICKER: 'membership_open_picker',
    OPEN_PRIVACY_POLICY: 'membership_open_privacy_policy',
    OPEN_TAP_ON_PRIVACY_SETTINGS_ITEM: 'membership_open_tap_on_privacy_settings_item',
  },
  MESSENGER: {
    APPOINTMENT_SHARE: 'messenger_appointment_share',
    HIGHLIGHTED_TITLE: 'messenger_highlighted_title',
    PRODUCT_SHARE: 'messenger_product_share',
    TALKING_HEAD: 'messenger_talking_head',
    TAP_RETRY: 'messenger_tap_retry',
    THREAD_ITEM: 'messenger_thread_item',
    THREAD_ITEM_VIEW: 'messenger_thread_item_view',
    COMPOSER: {
      ATTACH: 'messenger_composer_attach',
      AUDIO_SEEK_BAR: 'messenger_composer_audio_seek_bar',
      CAMERA: 'messenger_composer_camera',
      CLOSE_RECORD_GUIDE: 'messenger_composer_close_record_guide',
      INPUT: 'messenger_composer_input',
      MORE: 'messenger_composer_more',
      PAUSE_PLAYER: 'messenger_composer_pause_player',
      SEND: 'messenger_composer_send',
      START_PLAYER: 'messenger_composer_start_player',
      STOP_RECORDER: 'messenger_composer_stop_recorder',
    },
    MESSAGE_BY_TYPE: {
      IMAGE_MESSAGE: 'messenger_message_by_type_image_message',
      MESSENGER_IMAGE: 'messenger_message_by_type_messenger_image',
    },
    REACTIONS: {
      ADD: 'messenger_reactions_add',
      DEFAULT_VIEW: 'messenger_reactions_default_view',
      ITEM: 'messenger_reactions_item',
      POPUP_ITEM: 'messenger_reactions_popup_item',
      SHORT_VIEW: 'messenger_reactions_short_view',
    },
  },
  MORE_SCREEN: {
    SIGN_OUT: 'more_screen_sign_out',
  },
  MULTI_SELECT_SHEET: {
    ITEM: 'multi_select_sheet_item',
  },
  MY_GROUPS: {
    ADD_ITEM: 'my_groups_add_item',
    GROUP_WIDE_ITEM: 'my_groups_group_wide_item',
    HORIZONTAL_SCROLL_VIEW: 'my_groups_horizontal_scroll_view',
    ICON: 'my_groups_icon',
    NAME_INPUT: 'my_groups_name_input',
    PERMISSION: 'my_groups_permission',
  },
  MY_PROGRESS: {
    CHART_VIEW: 'my_progress_chart_view',
    DATE: 'my_progress_date',
    TILE: 'my_progress_tile',
    TITLE: 'my_progress_title',
    VALUE: 'my_progress_value',
    VALUE_VIEW: 'my_progress_value_view',
    SLEEP: {
      HOURS: 'my_progress_sleep_hours',
      MINUTES: 'my_progress_sleep_minutes',
    },
  },
  MY_PURCHASE: {
    MENU: 'my_purchase_menu',
    ITEM: {
      CREDIT_AMOUNT: 'my_purchase_item_credit_amount',
      DATE1: 'my_purchase_item_date1',
      DATE2: 'my_purchase_item_date2',
      NAME: 'my_purchase_item_name',
      PAYMENT_TYPE: 'my_purchase_item_payment_type',
      PRICE_AMOUNT: 'my_purchase_item_price_amount',
      PRICE_CURRENCY: 'my_purchase_item_price_currency',
      PRICE_INTERVAL: 'my_purchase_item_price_interval',
      STATUS: 'my_purchase_item_status',
      TYPE: 'my_purchase_item_type',
      VIEW: 'my_purchase_item_view',
    },
  },
  NAV_BAR: {
    ADD: 'nav_bar_add',
    ADDED: 'nav_bar_added',
    ARCHIVE: 'nav_bar_archive',
    BACK: 'nav_bar_back',
    CANCEL: 'nav_bar_cancel',
    CLIENT_TYPE: 'nav_bar_client_type',
    CLOSE: 'nav_bar_close',
    COMMENTS: 'nav_bar_comments',
    DONE: 'nav_bar_done',
    DOWNLOAD: 'nav_bar_download',
    EXERCISE_DETAILS: 'nav_bar_exercise_details',
    INFO: 'nav_bar_info',
    LEFT: 'nav_bar_left',
    MORE: 'nav_bar_more',
    NOTES: 'nav_bar_notes',
    OPEN: 'nav_bar_open',
    RIGHT: 'nav_bar_right',
    SAVE: 'nav_bar_save',
    SHARE: 'nav_bar_share',
    TIMER: 'nav_bar_timer',
    TIMER_VIEW: 'nav_bar_timer_view',
    TITLE: 'nav_bar_title',
    UNARCHIVE: 'nav_bar_unarchive',
  },
  NAV_ROUTES: {
    APPTS: 'nav_routes_appts',
    CALENDAR: 'nav_routes_calendar',
    CHALLENGE_RULES_SETTINGS: 'nav_routes_challenge_rules_settings',
    CHALLENGE_VIEW: 'nav_routes_challenge_view',
    CLIENTS: 'nav_routes_clients',
    CLIENT_PROFILE: 'nav_routes_client_profile',
    DASHBOARD: 'nav_routes_dashboard',
    GOALS_HABITS: 'nav_routes_goals_habits',
    MEAL_PLANNER: 'nav_routes_meal_planner',
    MESSENGER: 'nav_routes_messenger',
    MORE: 'nav_routes_more',
    OVERVIEW: 'nav_routes_overview',
    PLAN: 'nav_routes_plan',
    PROFILE_ATTACHMENTS: 'nav_routes_profile_attachments',
    PROFILE_CONSULTATION: 'nav_routes_profile_consultation',
    PROFILE_DETAILS: 'nav_routes_profile_details',
    PROFILE_NOTES: 'nav_routes_profile_notes',
    PROFILE_SUMMARY: 'nav_routes_profile_summary',
    SIDE_PANEL_ATTACHMENTS: 'nav_routes_side_panel_attachments',
    SIDE_PANEL_CLIENTS: 'nav_routes_side_panel_clients',
    SIDE_PANEL_PROFILE: 'nav_routes_side_panel_profile',
    XOL_DASHBOARD: 'nav_routes_xol_dashboard',
  },
  NPS_SCREEN: {
    SELECT: 'nps_screen_select',
  },
  NUTRITION_GOAL: {
    LIST_ITEM_LINK: 'nutrition_goal_list_item_link',
    PERCENTAGE: 'nutrition_goal_percentage',
    PROGRESS_BAR: 'nutrition_goal_progress_bar',
    STAT: 'nutrition_goal_stat',
  },
  NUTRITION_GOAL_MEAL_PLANNER: {
    TRACK: 'nutrition_goal_meal_planner_track',
  },
  NUTRITION_PROGRESS_DASH: {
    OPEN_NUTRITION: 'nutrition_progress_dash_open_nutrition',
  },
  PAYMENT_HISTORY: {
    LIST_ITEM_VIEW: 'payment_history_list_item_view',
  },
  PAYMENT_METHOD: {
    ADD_BUTTON: 'payment_method_add_button',
    EDIT_BUTTON: 'payment_method_edit_button',
    LIST_ITEM_BUTTON: 'payment_method_list_item_button',
  },
  PHASE_LIST: {
    PHASE_MENU: 'phase_list_phase_menu',
  },
  PICKER: {
    CANCEL: 'picker_cancel',
    LIST: 'picker_list',
    SAVE: 'picker_save',
  },
  PICKER_SHEET: {
    IOS_PICKER_CONTAINER: 'picker_sheet_ios_picker_container',
    SELECTABLE_ITEM: 'picker_sheet_selectable_item',
  },
  PLAY_FULL_VIDEO: {
    BUTTON: 'play_full_video_button',
  },
  PRODUCT_SHARE: {
    DISCOUNT_CODE_SELECT: 'product_share_discount_code_select',
    MESSAGE: 'product_share_message',
    PRODUCT_SELECT: 'product_share_product_select',
  },
  PROFILE: {
    USERNAME: 'profile_username',
  },
  PROGRESS_LAYOUT: {
    CIRCULAR_INDICATOR: 'progress_layout_circular_indicator',
  },
  RECENTLY_EARNED_BADGES: {
    BUTTON: 'recently_earned_badges_button',
  },
  REFER_A_FRIEND: {
    INVITE_BUTTON: 'refer_a_friend_invite_button',
    OPEN_SHARE: 'refer_a_friend_open_share',
  },
  SEARCH_BAR: {
    CLEAR: 'search_bar_clear',
    INPUT: 'search_bar_input',
  },
  SECTION_TITLE: 'section_title',
  SELECTABLE_ITEM: {
    BUTTON: 'selectable_item_button',
  },
  SERVING_FRACTIONS_SELECT_MODAL: {
    CANCEL_BUTTON: 'serving_fractions_select_modal_cancel_button',
    ITEM: 'serving_fractions_select_modal_item',
    TITLE: 'serving_fractions_select_modal_title',
  },
  SERVING_FRACTIONS_SELECT_PICKER: {
    FRACTION: 'serving_fractions_select_picker_fraction',
    INTEGER: 'serving_fractions_select_picker_integer',
  },
  SERVING_PICKER: {
    MENU_TRIGGER: 'serving_picker_menu_trigger',
  },
  SERVING_SELECTOR: {
    SIZE: 'serving_selector_size',
    AMOUNT: {
      BUTTON: 'serving_selector_amount_button',
      FRACTION: 'serving_selector_amount_fraction',
      WHOLE_NUMBER: 'serving_selector_amount_whole_number',
    },
  },
  SESSION_CREDIT: {
    BOOK: 'session_credit_book',
    CREDIT: 'session_credit_credit',
    DURATION: 'session_credit_duration',
    EXPIRY: 'session_credit_expiry',
    ITEM_VIEW: 'session_credit_item_view',
    LABEL: 'session_credit_label',
    TITLE: 'session_credit_title',
  },
  SETTINGS_ITEM: {
    BUTTON: 'settings_item_button',
    SWITCH: 'settings_item_switch',
    VALUE: 'settings_item_value',
  },
  SHEET_BASE: {
    HEADER_VIEW: 'sheet_base_header_view',
  },
  SHEET_HEADER: {
    TITLE: 'sheet_header_title',
  },
  STAR_RATING: 'star_rating',
  STAT_CARD: {
    ICON: 'stat_card_icon',
  },
  SUB_HEADER: {
    RIGHT_BUTTON: 'sub_header_right_button',
  },
  SWITCH: {
    BUTTON: 'switch_button',
  },
  SWITCH_INTO: {
    CLOSE: 'switch_into_close',
  },
  TABBED_BAR: {
    NEW_CONTROL: 'tabbed_bar_new_control',
  },
  TABS: {
    ITEM: 'tabs_item',
  },
  TAG_SELECT: {
    ITEM: 'tag_select_item',
  },
  TARGETS: {
    MENU_ITEM: 'targets_menu_item',
  },
  TILT_HINT: {
    COMPARE: 'tilt_hint_compare',
  },
  TOS: {
    AGREE: 'tos_agree',
    DISAGREE: 'tos_disagree',
  },
  UPCOMING_CLASSES: {
    CLOSE_BUTTON: 'upcoming_classes_close_button',
    FIND_CLASS_BOOK_BUTTON: 'upcoming_classes_find_class_book_button',
    FIND_CLASS_LIST_ITEM: 'upcoming_classes_find_class_list_item',
    SEE_MORE: 'upcoming_classes_see_more',
  },
  VALUE_PICKER: {
    APPLY: 'value_picker_apply',
    CLOSE: 'value_picker_close',
  },
  VALUE_WITH_UNIT: {
    UNIT: 'value_with_unit_unit',
    VALUE: 'value_with_unit_value',
  },
  VIDEO_CALL: {
    AUDIO_PICKER: 'video_call_audio_picker',
    OVERLAY: 'video_call_overlay',
    VIDEO_ROOM_VIEW: 'video_call_video_room_view',
    CONTROLS: {
      AUDIO: 'video_call_controls_audio',
      END: 'video_call_controls_end',
      FLIP: 'video_call_controls_flip',
      VIDEO: 'video_call_controls_video',
    },
    PREVIEW_LOBBY: {
      APPT_TYPE_NAME: 'video_call_preview_lobby_appt_type_name',
      APPT_TYPE_TIME: 'video_call_preview_lobby_appt_type_time',
    },
  },
  VIDEO_PLAYER: {
    PLAY_PAUSE: 'video_player_play_pause',
  },
  WATER_TRACKER: {
    EDIT_WATER_BUTTON: 'water_tracker_edit_water_button',
    WATER_HISTORY_VALUE: 'water_tracker_water_history_value',
  },
  WOD_MESSAGE: {
    BODY: 'wod_message_body',
  },
  WORKOUT_BUILDER: {
    CHECKBOX: 'workout_builder_checkbox',
    CIRCUIT_ROUNDS: 'workout_builder_circuit_rounds',
  },
  WORKOUT_INTERVAL: {
    COMPLETED_PERCENT: 'workout_interval_completed_percent',
    REMAINING_TIME: 'workout_interval_remaining_time',
    EXERCISE: {
      NAME: 'workout_interval_exercise_name',
      TARGET: 'workout_interval_exercise_target',
      TIME: 'workout_interval_exercise_time',
    },
    EXERCISE_PREVIEW: {
      NAME: 'workout_interval_exercise_preview_name',
      TARGET: 'workout_interval_exercise_preview_target',
      TIME: 'workout_interval_exercise_preview_time',
    },
  },
  WORKOUT_OVERLAYS: {
    RESUME: 'workout_overlays_resume',
  },
  WORKOUT_PREVIEW: {
    INSTRUCTIONS: 'workout_preview_instructions',
    NAME: 'workout_preview_name',
    REST: 'workout_preview_rest',
    STATUS: 'workout_preview_status',
  },
  WORKOUT_TARGET: {
    TEXT: 'workout_target_text',
    TIME: 'workout_target_time',
    TYPE_TEXT: 'workout_target_type_text',
    TYPE_TIME: 'workout_target_type_time',
  },
  WORKOUT_TRACKER: {
    HEADER: 'workout_tracker_header',
    INLINE_REST: 'workout_tracker_inline_rest',
    REPS_INPUT: 'workout_tracker_reps_input',
    REST_ITEM: 'workout_tracker_rest_item',
    SAVE: 'workout_tracker_save',
    START_NOW: 'workout_tracker_start_now',
    SUPERSET_TITLE: 'workout_tracker_superset_title',
  },
  XOL_CANCEL_RECURRING_SERVICE: {
    LIST_ITEM: 'xol_cancel_recurring_service_list_item',
    ONE_TIME_PAYMENT_SELECT_CARD: 'xol_cancel_recurring_service_one_time_payment_select_card',
  },
  XOL_IN_APP_BANNER: {
    BANNER: 'xol_in_app_banner_banner',
  },
  XOL_SHOP: {
    CARD_PRICING_DETAILS: 'xol_shop_card_pricing_details',
    DASHBOARD_WIDGET: 'xol_shop_dashboard_widget',
    SHOP_PAYMENT_METHOD_ITEM: 'xol_shop_shop_payment_method_item',
    XOL_SHOP_ONE_TIME_PAYMENT_SELECT_CARD: 'xol_shop_xol_shop_one_time_payment_select_card',
  },
} as const;

const PREFIX = 'test:id/';
const MAX_PIECE_LENGTH = 50;
/**
 * Matches the longest allowed part of a text, counted in visible characters: a letter with its accent, a flag or a joined emoji
 * counts as one.
 */
const PIECE_START = new RegExp(`^(?:\\p{RI}{2}|.(?:\\u200D.|[\\p{M}\\p{EMod}])*){0,${MAX_PIECE_LENGTH}}`, 'su');

const cut = (piece: string) => {
  const start = piece.length > MAX_PIECE_LENGTH ? (piece.match(PIECE_START)?.[0] ?? '') : piece;
  const endsWithinWord = start.length < piece.length && piece[start.length] !== ' ' && start.includes(' ');
  return endsWithinWord ? start.slice(0, start.lastIndexOf(' ')) : start;
};

/** Replaces white space with "_", so that selectors need no quotes around the id. */
const normalize = (piece: string) => piece.trim().replace(/\s+/g, '_');

const isFilled = (text: unknown): text is string => typeof text === 'string' && text.trim() !== '';

/**
 * Returns the test id of an element. `id` is an entry of `TEST_ID`, or an id that this function has returned before.
 * `elementText` is the visible text, which distinguishes similar elements. If the text has several parts, separated by "-", and
 * one of them is blank, the whole text is left out.
 */
export const getTestID = (id: unknown, elementText?: unknown) => {
  if (!isFilled(id)) {
    return undefined;
  }
  const start = id.startsWith(PREFIX) ? id : PREFIX + id;
  const pieces = isFilled(elementText) ? elementText.split('-') : [];
  return pieces.every(isFilled) ? [start, ...pieces.map((piece) => normalize(cut(piece)))].join('-') : start;
};
