import type { DirectCall } from "../contracts/calls";
import type { Core } from "../core/core";

/** Two people may call each other in any team that they share. */
function findOther({ caller, callee }: DirectCall, core: Core): string {
  const other = core.isMe(caller) ? callee : caller;
  return other.accountId ?? other.id;
}

/** What to read of the calls that nobody took: one line for each person, also when others have called since. */
export class MissedCalls {
  private readonly lines = new Map<string, string>();

  get text(): string {
    return [...this.lines.values()].join("\n");
  }

  keep(record: DirectCall, core: Core): void {
    const { displayName } = record.caller;
    const line =
      record.mode === "video"
        ? core.t(`${displayName} 님의 부재중 화상 통화`, `Missed video call from ${displayName}`)
        : core.t(`${displayName} 님의 부재중 음성 통화`, `Missed audio call from ${displayName}`);
    this.lines.set(findOther(record, core), line);
  }

  /** Takes back what was said of whoever is in this call; tells whether there was anything. */
  forget(record: DirectCall, core: Core): boolean {
    return this.lines.delete(findOther(record, core));
  }

  clear(): void {
    this.lines.clear();
  }
}
