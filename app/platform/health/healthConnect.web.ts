import { system } from '@/platform/system/system';
import { noHealthConnect } from './noHealthConnect';
import { standIn } from './standIn';

export const healthConnect = standIn && system.isAndroid ? standIn.healthConnect : noHealthConnect;
