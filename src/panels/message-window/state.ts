import type { MessagePriority } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { askShell } from "../../lib/shell";
import { chooseMessagePipMode } from "./decisions";
import type { OtherTabs } from "./other-tabs";
import { readMessagePipEnabled, writeMessagePipEnabled } from "./stored-choice";

/** `document` shows a live page in the small window, `canvas` a drawing that cannot be clicked. */
export type MessagePipMode = "document" | "canvas";

/** A message as the small window shows it. */
export interface MessagePipItem {
  messageId: string;
  /** The conversation. */
  title: string;
  sender: string;
  preview: string;
  authorId: string;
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
  /** Undefined until the team has started. */
  otherTabs: OtherTabs | undefined;
  window: MessagePipWindow | undefined;
  /** It is kept for the next window too. */
  latest: MessagePipItem | undefined;
}

export const messageWindowState = new FeatureState<MessagePipState>((core) => ({
  mode: detectMode(),
  enabled: readMessagePipEnabled(core.userId),
  opening: false,
  otherTabs: undefined,
  window: undefined,
  latest: undefined,
}));

function detectMode(): MessagePipMode | undefined {
  const { userAgent } = navigator;
  return chooseMessagePipMode({
    hasDocumentPip: "documentPictureInPicture" in globalThis,
    hasVideoPip:
      /(?:Chrome|Chromium|Edg|OPR)\//.test(userAgent) &&
      document.pictureInPictureEnabled &&
      "requestPictureInPicture" in HTMLVideoElement.prototype &&
      "captureStream" in HTMLCanvasElement.prototype,
    embedded: askShell("isApp"),
    mobile: /android|iphone|ipad|ipod/i.test(userAgent),
  });
}

/** Turns the small window on or off; it opens when the page goes out of sight. */
export function switchMessagePip(core: Core, enabled: boolean): void {
  messageWindowState.patch(core, { enabled });
  writeMessagePipEnabled(core.userId, enabled);
}
