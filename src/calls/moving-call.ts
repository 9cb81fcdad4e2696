/** Whether the person is going to another of their teams in the middle of a call, which needs its window there at once. */
export const movingCall = { exists: false };
