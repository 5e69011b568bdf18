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

/** The screens whose opening is recorded, with what is said of them. */
const screentQlUsageEvent: Record<string, { event: string; params: { tab: string } } | undefined> = {
  SidePanelProfile: { event: EVENT_ACTION.GROUPS_SIDEPANEL_MENU, params: { tab: 'summary' } },
  SidePanelClients: { event: EVENT_ACTION.GROUPS_SIDEPANEL_MENU, params: { tab: 'members' } },
  SidePanelAttachments: { event: EVENT_ACTION.GROUPS_SIDEPANEL_MENU, params: { tab: 'files' } },
};

/** Goes on with interrupted work, in the account that it was for: its screen must neither write into another one nor show it. */
const resume = (work: WorkflowRoute, { dispatch, getState }: Store<RootState>) => {
  const { session, clientContext } = work;
  if (session && session.userid !== getState().session.userid) {
    dispatch(saveSessionUser(session.userid, session.type, session.cachedUserId));
  }
  if (clientContext?.clientID) dispatch(setClientContext(clientContext.clientID));
  dispatch(restoreTo(work));
};

/** The ground of a screen that has none, or whose code is still on its way. */
const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: colorTable.colors.white } };

const nameScreen = () => (navigationRef.getCurrentOptions() as StackNavigationOptions | undefined)?.title;

/** The app's one navigation container. It must not be mounted before the stored state is back. */
export function AppNavigationContainer({ children }: { children: ReactNode }) {
  const store = useStore<RootState>();
  const lastScreen = useRef<string>(undefined);
  // Before the first screen is there.
  useState(() => keepClients(store));

  // Until there is a new one, whatever is to be opened waits.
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
    // What comes with the start may lead elsewhere, and a form that has come back has to be there to ask first.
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
