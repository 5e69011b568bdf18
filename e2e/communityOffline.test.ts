// About: messenger, groups, challenges, comments, notificationCenter

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateTo, popToTop } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { openChallengeScreen } from '@/feature/community/challenges/actions';
import { openParticipantList } from '@/feature/community/challenges/challengeScreen';
import { openComments } from '@/feature/community/comments/actions';
import { openThreadByUserId } from '@/feature/community/messenger/actions/threads';
import { openNotificationCenter } from '@/feature/notifications/notificationCenter/actions';
import { planOf } from '../sandbox/seed/calendar';
import { commentsOn } from '../sandbox/seed/comments';
import { notificationsOf } from '../sandbox/seed/notificationCenter';
import {
  closeBrowser,
  type Journey,
  journey,
  kill,
  send,
  skipHints,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';

after(closeBrowser);

const TARA = people.trainer.profile.id;
const CLARA = people.fullClient.profile.id;
const STEPS = 62;

/**
 * Finds a workout of the client that has comments, and returns what is needed to open them with
 * the text of the first one. That text later proves that the comments were loaded. Without such a
 * workout, the test stops here.
 */
const commentedOf = ({ sandbox: { business } }: Journey) => {
  const item = planOf(business, CLARA).find(
    ({ type, numberOfComments }) => type === 'workoutRegular' && numberOfComments,
  );
  assert.ok(item);
  const [{ text }] = commentsOn(business, 'dailyWorkout', item.id, CLARA, item);
  return { item: { type: 'dailyWorkout', attachTo: item.id, attachToUser: CLARA }, text };
};

test('a trainer can read loaded data about their clients offline, also after a kill of the app', () =>
  journey(async (it) => {
    const { context, open, sandbox } = it;
    const { business } = sandbox;
    // Finds the conversation between just these two: it belongs to no group and has exactly two
    // members, both of them known.
    const talk = [...business.threads.values()].find(
      ({ members, userGroupID }) =>
        !userGroupID && members.length === 2 && [TARA, CLARA].every((id) => members.includes(id)),
    );
    const { item, text } = commentedOf(it);
    // Takes the first user with points in the challenge. The points are stored by user id, and
    // object keys are strings, so the id is turned back into a number.
    const walker =
      business.profiles[
        Number(Object.keys(business.challenges.find((one) => one.challengeID === STEPS)?.points ?? {})[0])
      ];
    // Each screen comes with words from its loaded content, so an empty screen doesn't pass. The
    // words are taken from the sandbox before the server goes down.
    const screens: [Action, string | RegExp][] = [
      [openThreadByUserId(CLARA), talk?.messages.at(-1)?.body ?? ''],
      [navigateTo('GroupViewMembers', { groupID: 1 }), 'Clara Hill'],
      [navigateTo('GroupSettings', { groupID: 1, isAdmin: true }), strings.groups.canPost],
      [navigateTo('GroupViewMembers', { groupID: 2 }), strings.groups.admin],
      [openChallengeScreen(STEPS), /^\d+ pts$/],
      [openParticipantList(STEPS), new RegExp(`^${walker.firstName}`)],
      [openComments(item), text],
      [openNotificationCenter(), notificationsOf(business, TARA)[0].message],
    ];
    // Runs three times: with the server, without it, and after a restart without it. The first run
    // is what loads the data for the other two.
    const read = async (page: Page) => {
      for (const [action, words] of screens) {
        await send(page, action);
        await page.getByText(words).filter({ visible: true }).last().waitFor();
        // Checked once the content is visible, because an error message above stored data would be
        // wrong too.
        assert.equal(
          await page
            .getByText(/^(Unable to|No connection|Something went wrong)/)
            .filter({ visible: true })
            .count(),
          0,
        );
        // Returns to the start, so that words on the previous screen can't satisfy the next check.
        await send(page, popToTop());
      }
    };
    await open('trainer');
    await untilHome(it.page);
    await skipHints(it.page, TARA);
    await read(it.page);
    // First the requests have to end, then their results have to be stored. A kill before that
    // could lose data that the last run needs.
    await untilQuiet(it);
    await untilStored(it.page);

    sandbox.faults.down = true;
    // The app is still running here, so it may answer from memory.
    await read(it.page);
    // The restarted app has its own page, and its memory is empty. The last run therefore depends
    // on what was stored before.
    const page = await kill(it.page, context);
    await page.goto(sandbox.url);
    await untilHome(page);
    await read(page);
  }));
