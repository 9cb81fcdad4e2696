import { pause } from "../lib/pause";

/**
 * Lets all who ask for the same thing within a moment share one request and its answer. While an answer is on its way it is
 * still used, however often something changes, and one more follows.
 */
export class SharedRun<Answer> {
  private coming: Promise<Answer> | undefined;
  private running: Promise<unknown> = Promise.resolve();

  constructor(private readonly momentMs = 250) {}

  /** Runs the task in a moment, or joins the run that is already coming. */
  soon(task: () => Promise<Answer>): Promise<Answer> {
    const moment = pause(this.momentMs);
    this.coming ??= Promise.all([moment, this.running]).then(() => {
      this.coming = undefined;
      const run = task();
      this.running = run.catch(() => {});
      return run;
    });
    return this.coming;
  }
}
