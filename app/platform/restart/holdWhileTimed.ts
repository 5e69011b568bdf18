export { holdRestart as holdWhileTimed } from './holdRestart';
