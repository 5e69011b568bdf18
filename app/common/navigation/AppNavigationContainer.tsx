import { DefaultTheme, NavigationContainer, StackActions } from '@react-navigation/native';
import type { StackNavigationOptions } from '@react-navigation/stack';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import type { Store } from 'redux';
import { restoreTo } from '@/common/navigation/actions';
import { keepClients } from '@/common/navigation/keepClients';
import { navigationRef } from '@/common/navigation/navigationService';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import type { WorkflowRoute } from '@/common/workflow/types';
import { appRouterGone, appRouterInitiated } from '@/core/appEvents/actions';
import type { RootState } from '@/core/store/state';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { saveSessionUser, setClientContext } from '@/feature/people/clients/actions/session';
import { backButton } from '@/platform/backButton/backButton';
import { PageTitle } from '@/platform/pageTitle/PageTitle';

/** The usage events that are recorded when these screens open. */
const screentQlUsageEvent: Record<string, { event: string; params: { tab: string } } | undefined> = {
  SidePanelProfile: { event: EVENT_ACTION.GROUPS_SIDEPANEL_MENU, params: { tab: 'summary' } },
  SidePanelClients: { event: EVENT_ACTION.GROUPS_SIDEPANEL_MENU, params: { tab: 'members' } },
  SidePanelAttachments: { event: EVENT_ACTION.GROUPS_SIDEPANEL_MENU, params: { tab: 'files' } },
};

/**
 * Restores the screen of interrupted work. First selects the client that the work was for: otherwise the screen would show or
 * change another client's data.
 */
const resume = (work: WorkflowRoute, { dispatch, getState }: Store<RootState>) => {
  const { session, clientContext } = work;
  if (session && session.userid !== getState().session.userid) {
    dispatch(saveSessionUser(session.userid, session.type, session.cachedUserId));
  }
  if (clientContext?.clientID) dispatch(setClientContext(clientContext.clientID));
  dispatch(restoreTo(work));
};

/** The background colour of screens that don't set their own, and of screens whose code is still loading. */
const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: colorTable.colors.white } };

const nameScreen = () => (navigationRef.getCurrentOptions() as StackNavigationOptions | undefined)?.title;

/** The app's only navigation container. Mount it only after the persisted state has been restored. */
export function AppNavigationContainer({ children }: { children: ReactNode }) {
  const store = useStore<RootState>();
  const lastScreen = useRef<string>(undefined);
  // Runs during the first render, so before the first screen is mounted.
  useState(() => keepClients(store));

  // After this container has been unmounted, actions that open a screen must wait for the next container.
  useEffect(() => () => void store.dispatch(appRouterGone()), [store]);

  const onReady = () => {
    const state = store.getState();
    const unfinished = User.accessToken(state) ? workflowStateSelectors.routeState(state) : undefined;
    if (unfinished) resume(unfinished, store);
    const follow = backButton.follow(
      () => navigationRef.getRootState()?.index ?? 0,
      (count) => navigationRef.dispatch(StackActions.pop(count)),
    );
    navigationRef.addListener('state', follow);
    const initiate = () => store.dispatch(appRouterInitiated());
    // Wait until a restored form is mounted, because `appRouterInitiated` can open another screen, for example from a
    // link. Only a mounted form can ask about its unsaved changes.
    if (unfinished) setTimeout(initiate);
    else initiate();
  };

  const onStateChange = () => {
    const screen = navigationRef.getCurrentRoute()?.name;
    if (!screen || screen === lastScreen.current) return;
    lastScreen.current = screen;
    const usage = screentQlUsageEvent[screen];
    if (usage) store.dispatch(qlUsageThrowEvent(usage.event, usage.params));
  };

  return (
    <NavigationContainer
      ref={navigationRef}
      onReady={onReady}
      onStateChange={onStateChange}
      documentTitle={{ enabled: false }}
      theme={theme}
    >
      <PageTitle getDefault={nameScreen}>{children}</PageTitle>
    </NavigationContainer>
  );
}
