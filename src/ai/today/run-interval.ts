/** How often the assistant's own work is looked after while it goes on. */
export const runEveryMs = 2500;
