import type { MessagePriority } from "../../contracts/messages";
import { FeatureState } from "../../core/feature-state";

/** `document` shows a live page in the small window, `canvas` a drawing that cannot be clicked. */
export type MessagePipMode = "document" | "canvas";

/** A message as the small window shows it. */
export interface MessagePipItem {
  /** The conversation. */
  title: string;
  sender: string;
  preview: string;
  authorId: string | undefined;
  priority: MessagePriority;
  time: string;
  /** The path that a click opens, in this team. */
  target: string;
  organizationId: string;
}

export interface MessagePipWindow {
  update(item: MessagePipItem | undefined): void;
  close(): void;
  /** Settles once the window has gone, whoever closed it. */
  readonly closed: Promise<void>;
}

/** The small window that keeps the latest message in sight while the person is elsewhere. */
interface MessagePipState {
  /** Undefined where the browser has no such window. */
  mode: MessagePipMode | undefined;
  enabled: boolean;
  opening: boolean;
  window: MessagePipWindow | undefined;
  /** It is kept for the next window too. */
  latest: MessagePipItem | undefined;
}

export const messageWindowState = new FeatureState<MessagePipState>(() => ({
  mode: undefined,
  enabled: false,
  opening: false,
  window: undefined,
  latest: undefined,
}));
