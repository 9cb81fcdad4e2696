import { Line } from "../../lib/line";

/** All that is being sent into this team. It ends at once before the person leaves. */
export class SendingSession {
  private controller = new AbortController();
  private readonly lines = new Map<string, Line>();

  /** Every upload and every post carries it. */
  get signal(): AbortSignal {
    return this.controller.signal;
  }

  get hasEnded(): boolean {
    return this.signal.aborted;
  }

  get isSending(): boolean {
    return [...this.lines.values()].some(({ isBusy }) => isBusy);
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
    const line = this.lines.get(conversationId) ?? new Line();
    this.lines.set(conversationId, line);
    return line.add(job);
  }
}
