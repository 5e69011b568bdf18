import { LiteAppDashboard } from '@/feature/home/clientHome/screens/LiteAppDashboard';
import { accessCard, appUpdate, daysLeft, outage, referFriend, shortcuts } from '@/root/main/homeSections';

const sections = [appUpdate, outage, daysLeft, accessCard, referFriend, shortcuts];

/** The home screen of the light app. */
export const LiteHome = () => <LiteAppDashboard sections={sections} />;
