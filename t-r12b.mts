/*
 * Starts the sandbox and prints the name, duration divided by 60, and distinct and total exercises
 * of the workouts with ids 700 to 759.
 */
import { startSandbox } from './sandbox/server';
const s = await startSandbox({ app: 'dist' }); const b = s.business;
console.log([...b.workoutDefs.values()].filter(w=>w.id>=700&&w.id<760).map(w=>`${w.name} ${w.duration!/60} ${new Set(w.exercises!.map(e=>e.def.name)).size}/${w.exercises!.length}`).join('\n')); process.exit()
