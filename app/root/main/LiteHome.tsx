import { LiteAppDashboard } from '@/feature/home/clientHome/screens/LiteAppDashboard';
import { accessCard, appUpdate, outage, shortcuts } from '@/root/main/homeSections';

const sections = [appUpdate, outage, accessCard, shortcuts];

/** The home of the lite app. */
export const LiteHome = () => <LiteAppDashboard sections={sections} />;
