const momentMs = 250;

/** Lets all who ask for the same thing within a moment share one request and its answer. */
export class SharedRun<Answer> {
  private coming: Promise<Answer> | undefined;

  /** Runs the task in a moment, or joins the run that is already coming. */
  soon(task: () => Promise<Answer>): Promise<Answer> {
    this.coming ??= new Promise<void>((resolve) => setTimeout(resolve, momentMs)).then(() => {
      this.coming = undefined;
      return task();
    });
    return this.coming;
  }
}
