/** All that is being sent into this team. It ends at once before the person leaves. */
export class SendingSession {
  private controller = new AbortController();
  private readonly queues = new Map<string, Promise<unknown>>();

  /** Every upload and every post carries it. */
  get signal(): AbortSignal {
    return this.controller.signal;
  }

  get hasEnded(): boolean {
    return this.signal.aborted;
  }

  get isSending(): boolean {
    return this.queues.size > 0;
  }

  end(): void {
    this.controller.abort();
  }

  /** Sending works again: the workspace has mounted, or leaving it has failed. */
  renew(): void {
    if (this.hasEnded) this.controller = new AbortController();
  }

  /** Runs a job when all earlier ones of its conversation have settled, however they ended. */
  enqueue<Result>(conversationId: string, job: () => Promise<Result>): Promise<Result> {
    const earlier = this.queues.get(conversationId) ?? Promise.resolve();
    const run = earlier.then(job, job);
    this.queues.set(conversationId, run);
    const forget = () => {
      if (this.queues.get(conversationId) === run) this.queues.delete(conversationId);
    };
    run.then(forget, forget);
    return run;
  }
}
