/*
 * Keeps four things per user in persistent storage: the last channel, the info panel, the
 * assistant's panel and the dismissed announcements. The first is a plain string; the others are
 * JSON that goes through one tolerant reader, after which each read function checks the fields it
 * needs. Missing or broken records and unknown values fall back to a default.
 */
import type { AssistantScope } from "../../contracts/ai-answers";
import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";
import type { InfoPanelView } from "../../panels/info/info-panel";
import type { OverlayState } from "../state/overlays";

// What a person had open, remembered in this browser from one visit to the next.

const lastChannelKey = (userId: string) => `pellora-last-channel:${userId}`;
/**
 * The user's id is part of the key, so people who share a browser do not get each other's panels.
 */
const infoPanelKey = (userId: string) => `pellora-info-panel:${userId}`;
const assistantKey = (userId: string) => `pellora-ai-assistant-panel:${userId}`;
const dismissedAnnouncementsKey = (userId: string) => `pellora:announcement-dismissed:${userId}`;

function readRecord(key: string): Record<string, unknown> {
  try {
    // A missing item becomes the empty text, which `JSON.parse` refuses, so it ends in the catch
    // like broken JSON. Valid JSON that is no object, such as `5` or `null`, gives an empty record
    // as well.
    const value: unknown = JSON.parse(readStorageItem("persistent", key) ?? "");
    return typeof value === "object" && value !== null ? { ...value } : {};
  } catch {
    return {};
  }
}

export function readLastChannel(userId: string): string | undefined {
  return readStorageItem("persistent", lastChannelKey(userId));
}

export function writeLastChannel(userId: string, channelId: string): void {
  writeStorageItem("persistent", lastChannelKey(userId), channelId);
}

const infoPanelViews: readonly InfoPanelView[] = [
  "info",
  "notifications",
  "members",
  "pins",
  "media",
  "files",
  "links",
];

export function readInfoPanelState(userId: string): OverlayState["info"] {
  const stored = readRecord(infoPanelKey(userId));
  const view = infoPanelViews.find((name) => name === stored.view);
  // Both must hold: `{open: true, view: "pins"}` comes back as it is, while `{open: true, view:
  // "old"}` gives a closed panel on "info". A panel stored as closed loses its view too.
  return stored.open === true && view !== undefined ? { open: true, view } : { open: false, view: "info" };
}

export function writeInfoPanelState(userId: string, info: OverlayState["info"]): void {
  writeStorageItem("persistent", infoPanelKey(userId), JSON.stringify(info));
}

/** Whether the assistant's panel is open, and how far its questions reach. */
export interface AssistantPanelState {
  open: boolean;
  scope: AssistantScope;
}

const assistantScopes: readonly AssistantScope[] = ["channel", "team", "all", "direct_all"];

/**
 * Unlike in the info panel, the two fields are judged apart: `{open: false, scope: "team"}` keeps
 * its scope, and an unknown scope turns into "channel" without closing the panel.
 */
export function readAssistantPanelState(userId: string): AssistantPanelState {
  const stored = readRecord(assistantKey(userId));
  return {
    open: stored.open === true,
    scope: assistantScopes.find((name) => name === stored.scope) ?? "channel",
  };
}

export function writeAssistantPanelState(userId: string, state: AssistantPanelState): void {
  writeStorageItem("persistent", assistantKey(userId), JSON.stringify(state));
}

/** The announcements that the person has closed, each with its revision at that time. */
export function readDismissedAnnouncements(userId: string): Record<string, number> {
  const stored = Object.entries(readRecord(dismissedAnnouncementsKey(userId)));
  // Of `{a: 3, b: -1, c: "2"}` just `a` remains: a revision has to be a whole number from 0 up.
  return Object.fromEntries(
    stored.flatMap(([id, revision]) =>
      typeof revision === "number" && Number.isSafeInteger(revision) && revision >= 0 ? [[id, revision]] : [],
    ),
  );
}

/** Remembers one more, beside those that another tab may have closed meanwhile; returns them all. */
export function addDismissedAnnouncement(
  userId: string,
  id: string,
  revision: number,
): Record<string, number> {
  // An id that is there already takes the given revision: `{a: 3}` with `a` at 4 becomes `{a: 4}`.
  // Entries that the reader drops also vanish from the storage with this write.
  const dismissed = { ...readDismissedAnnouncements(userId), [id]: revision };
  writeStorageItem("persistent", dismissedAnnouncementsKey(userId), JSON.stringify(dismissed));
  return dismissed;
}

export function forgetDismissedAnnouncements(userId: string): void {
  removeStorageItem("persistent", dismissedAnnouncementsKey(userId));
}
