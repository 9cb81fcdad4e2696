/*
 * Keeps the last channel and the state of two panels in persistent storage, under keys that end in
 * the user's id. Panel states are written as JSON and checked against a schema when read, so a
 * parsed value of the wrong shape gives defaults instead of throwing. The channel id comes back as
 * it was stored, and the caller must check that it still exists.
 */
import * as z from "zod/mini";
import { AssistantScope } from "../../contracts/ai/assistant";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, writeStorageItem } from "../../lib/storage";
import type { OverlayState } from "./overlays";

// What a person had open, from one visit to the next.

const lastChannelKey = (userId: string) => `pellora-last-channel:${userId}`;
const infoPanelKey = (userId: string) => `pellora-info-panel:${userId}`;
const assistantKey = (userId: string) => `pellora-ai-assistant-panel:${userId}`;

export function readLastChannel(userId: string): string | undefined {
  return readStorageItem("persistent", lastChannelKey(userId));
}

export function writeLastChannel(userId: string, channelId: string): void {
  writeStorageItem("persistent", lastChannelKey(userId), channelId);
}

/**
 * Matches an open panel only: a stored `{ open: false, view: "pins" }` fails the literal and is
 * read back as closed with the view "info".
 */
const OpenInfoPanel = z.object({
  open: z.literal(true),
  view: z.enum(["info", "notifications", "members", "pins", "media", "files", "links"]),
});

export function readInfoPanelState(userId: string): OverlayState["info"] {
  const stored = parseJson(readStorageItem("persistent", infoPanelKey(userId)));
  return OpenInfoPanel.safeParse(stored).data ?? { open: false, view: "info" };
}

export function writeInfoPanelState(userId: string, info: OverlayState["info"]): void {
  writeStorageItem("persistent", infoPanelKey(userId), JSON.stringify(info));
}

/** Whether the assistant's panel is open, and how far its questions reach. */
const AssistantPanelState = z.object({
  open: z.catch(z.boolean(), false),
  scope: z.catch(AssistantScope, "channel"),
});
export type AssistantPanelState = z.infer<typeof AssistantPanelState>;

export function readAssistantPanelState(userId: string): AssistantPanelState {
  const stored = parseJson(readStorageItem("persistent", assistantKey(userId)));
  // Each field falls back by itself: with `open: "yes"` the panel is closed but a valid scope is
  // kept. The default on the right serves where the parsed value is no object at all.
  return AssistantPanelState.safeParse(stored).data ?? { open: false, scope: "channel" };
}

export function writeAssistantPanelState(userId: string, state: AssistantPanelState): void {
  writeStorageItem("persistent", assistantKey(userId), JSON.stringify(state));
}
