/** A `refresh` fetches the newest messages again, a `reconnect` also expects that more were missed. */
export type ResyncMode = "refresh" | "reconnect";

/** What runs beside the operations for as long as the workspace is mounted. */
export interface Services {
  /** Tells the others in a conversation that the person is writing, or has stopped. */
  sendTypingChange(conversationId: string, active: boolean): void;
  /** Connects again after a refusal or a sign-out elsewhere. */
  retryConnection(): void;
  scheduleResync(mode: ResyncMode): void;
  resyncNow(mode: ResyncMode): Promise<void>;
  refreshTeamsAndInvitations(): void;
  refreshPresenceNow(): void;
}

const nothing = () => {};

/** Before the workspace has started and after it has ended. */
export const idleServices: Services = {
  sendTypingChange: nothing,
  retryConnection: nothing,
  scheduleResync: nothing,
  resyncNow: () => Promise.resolve(),
  refreshTeamsAndInvitations: nothing,
  refreshPresenceNow: nothing,
};
