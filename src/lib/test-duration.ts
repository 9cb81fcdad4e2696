interface WorkTime {
  user: number;
  system: number;
}

declare const process: { cpuUsage(since?: WorkTime): WorkTime };

/** How long the work keeps the processor busy, in milliseconds: a crowded machine makes no test fail. */
export function measureWork(work: () => void): number {
  const before = process.cpuUsage();
  work();
  const { user, system } = process.cpuUsage(before);
  return (user + system) / 1000;
}
