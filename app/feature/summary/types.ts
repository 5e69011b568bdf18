/** A client's goal for the body weight, in the units of whoever asked. */
export type WeightGoal = { weightGoal: number; startWeight: number; currentWeight: number; achieved?: boolean };
