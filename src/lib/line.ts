/** What is submitted waits in line: a job runs when all earlier ones have ended, however they ended. */
export class Line {
  private last: Promise<unknown> = Promise.resolve();
  private waiting = 0;

  /** Whether a job is under way or waits for its turn. */
  get isBusy(): boolean {
    return this.waiting > 0;
  }

  add<Result>(job: () => Promise<Result>): Promise<Result> {
    this.waiting += 1;
    const run = this.last.then(job).finally(() => {
      this.waiting -= 1;
    });
    this.last = run.catch(() => {});
    return run;
  }
}
