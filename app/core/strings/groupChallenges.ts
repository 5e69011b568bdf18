const clients = (count: number) => (count === 1 ? '1 client' : `${count} clients`);

/** The texts of the scoring rules, by the rule's id. The server defines the rules, so a new rule may have no text here. */
const achievements: Partial<Record<string, string>> = {
  workoutCompleted: 'Complete a workout',
  cardioCompleted: 'Complete a cardio activity',
  habitCompleted: 'Complete a habit',
  nutritionGoalHit: 'Hit the daily nutrition goal',
  goalHit: 'Hit a fitness goal',
  personalBest: 'Hit a personal best',
  dailyCapItemCount: 'Activities that earn points',
};

const achievementTooltips: Partial<Record<string, { title: string; message: string }>> = {
  nutritionGoalHit: {
    title: 'Daily nutrition goal',
    message: 'You earn these points once a day, when your tracked meals match your nutrition goal.',
  },
  personalBest: {
    title: 'Personal best',
    message: 'You earn these points for every personal best that you break in a workout or cardio activity.',
  },
  dailyCapItemCount: {
    title: 'Daily limit',
    message: 'Anything that you complete after reaching this number earns no more points on that day.',
  },
};

export const groupChallenges = {
  achievements,
  achievementTooltips,
  addParticipants: {
    title: 'Add Participants',
    actionSheetTitle: 'Add participants',
    individual: 'Add individually',
    byTag: 'Add by tag',
  },
  addParticipantsByTag: {
    title: 'Add by Tag',
    hint: 'Everyone who has one of the chosen tags will be added.',
    /** The parts of one message, which are joined without separators. */
    alert: {
      addedMessage: (count: number) => `${clients(count)} added to the challenge.`,
      noAccessMessage: (count: number) =>
        count > 0 ? `\n${clients(count)} not added because you don't have access to them.` : '',
      alreadyInChallengeMessage: (count: number) => (count > 0 ? `\n${clients(count)} already in the challenge.` : ''),
      overTheLimitCount: (count: number) =>
        count > 0 ? `\n${clients(count)} not added because the challenge is full.` : '',
      noAccessToUserGroupMessage: (count: number) =>
        count > 0 ? `\n${clients(count)} not added because they are not in the group of this challenge.` : '',
    },
  },
  timeLeft: (days: number) => {
    if (days === 0) return 'Last day';
    return days > 14 ? `${Math.floor(days / 7)} weeks left` : `${days} ${days === 1 ? 'day' : 'days'} left`;
  },
  banner: {
    ended: (date: string) => `Ended ${date}`,
    place: (place: number, points: number) => `You’re #${place} with ${points} pts`,
    progress: (points: number, goal: number) => `${points} of ${goal} pts`,
    goal: (goal: number) => `${goal} pts to the top`,
  },
  addTrainer: {
    title: 'Add Trainers',
    searchBar: 'Search for a trainer to add',
    nobody: { title: 'Everyone is in', text: 'All trainers of your business are part of this challenge.' },
  },
  challengeList: {
    title: 'All Challenges',
    searchBar: 'Search for a challenge',
  },
  dailyCapItemCount: {
    title: 'Daily limit',
  },
  dashboardTile: {
    title: 'My Challenges',
    none: 'Join a challenge, and see here how you’re doing.',
    scheduled: (startDate: string) => `Starts ${startDate}`,
    completed: 'Completed',
  },
  leaderboardOverview: {
    pointsShort: 'pts',
  },
  list: {
    join: 'Join',
  },
  noChallenge: {
    title: 'Challenge not available',
    subtitle: 'This challenge may have been deleted, or you no longer have access to it.',
  },
  participantsList: {
    header: 'Participants',
    searchBar: 'Search participants',
    count: (count: number) => (count === 1 ? '1 participant' : `${count} participants`),
    empty: { title: 'Nobody here yet', text: 'Whoever gets here will appear in this list.' },
    remove: (name: string) => `Remove ${name}`,
    removeTitle: (name: string) => `Remove ${name} from this challenge?`,
    removeMessage: 'Their points will be lost.',
    shortPoints: 'pts',
    thresholdHeader: {
      level0: 'Base Camp',
      level1: 'Level 1',
      level2: 'Level 2',
      level3: 'Level 3',
      level4: 'Finishers',
    },
  },
  rulesAndSettings: {
    about: 'About this challenge',
    howToWin: 'How to win',
    howToPass: 'How to pass',
    trainers: 'Leaders and trainers',
    searchTrainers: 'Search leaders and trainers',
    roles: { challengeLeader: 'Leader', challengeTrainer: 'Trainer', challengeParticipant: 'Participant' },
    makeLeader: 'Make leader',
    makeTrainer: 'Make trainer',
    removeTrainer: 'Remove from challenge',
    leave: 'Leave challenge',
    leavePrompt: { title: 'Leave this challenge?', message: 'Your points in it will be lost.' },
    delete: 'Delete challenge',
    deletePrompt: { title: 'Delete this challenge?', message: 'It will be gone for everyone who takes part.' },
    waysToEarnPoints: 'Ways to earn points',
    lastLeaderPrompt: {
      title: 'Unable to leave challenge',
      message: 'You are the last leader of the challenge. Before leaving, you’ll need to make someone else a leader.',
    },
  },
  summary: {
    leaderboardCompleted: {
      title: (challengeName: string, place: string) => `You finished ${place} in ${challengeName}!`,
      subtitle: 'Congrats on making it to the podium! Use this momentum to help you crush the next challenge!',
    },
    thresholdCompleted: {
      title: (challengeName: string) => `You completed ${challengeName}!`,
      subtitle: 'Congrats on the great work! Use this momentum to help you crush the next challenge!',
    },
  },
  unitStrings: {
    pts: 'pts',
    perDay: 'per day',
  },
};
