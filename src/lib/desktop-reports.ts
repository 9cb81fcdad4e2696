/*
 * Checks at run time what arrives from the shell as `unknown`. Each exported type is inferred from
 * the schema that does the checking, so the two change together. The guards answer yes or no about
 * the caller's own value, while the two readers return the parsed result or undefined. A bad
 * report is an ordinary outcome here and throws nothing, because safeParse is used throughout.
 */
import * as z from "zod/mini";
import { checked, integer, list, oneOf, text } from "../contracts/fields";

// What the desktop shell reports, which may be older or newer than this client.

const DesktopVersion = text(1, 100);

/**
 * One server that breaks a rule makes the whole shell state fail. faviconUrl may be null but must
 * be present.
 */
const DesktopServer = z.object({
  id: text(1, 100),
  name: text(1, 100),
  url: text(0, 2048),
  active: z.boolean(),
  faviconUrl: z.nullable(z.string()),
  unreadCount: integer(0, 9999),
});

/**
 * Fields are checked one by one: nothing here ties activeServerId to an entry in servers or to its
 * active flag.
 */
const DesktopShellState = z.object({
  servers: list(DesktopServer, 0, 8),
  activeServerId: z.nullable(z.string()),
  canAdd: z.boolean(),
});
export type DesktopShellState = z.infer<typeof DesktopShellState>;

/**
 * Only installOnQuit and restartBlocked may be absent. A phase outside this list fails the whole
 * report, so a new one has to be added here before it can get through.
 */
const DesktopUpdateState = z.object({
  phase: oneOf(["idle", "checking", "current", "available", "downloading", "ready", "unsupported", "error"]),
  currentVersion: text(0, 100),
  availableVersion: z.nullable(text(0, 100)),
  percent: z.nullable(checked(z.number(), z.minimum(0), z.maximum(100))),
  installOnQuit: z.optional(z.boolean()),
  restartBlocked: z.optional(z.boolean()),
  /** The shell downloads and installs updates itself. */
  automatic: z.boolean(),
});
export type DesktopUpdateState = z.infer<typeof DesktopUpdateState>;

const DesktopPresenceState = z.object({
  offline: z.boolean(),
  idleSeconds: z.nullable(integer(0, 86_400)),
});
export type DesktopPresenceState = z.infer<typeof DesktopPresenceState>;

/**
 * The type picks the one shape to check against; an unknown type matches none, and
 * readMeetingEvent gives undefined.
 */
const MeetingViewEvent = z.discriminatedUnion("type", [
  z.object({ type: z.literal("error"), id: z.string(), message: z.string() }),
  z.object({
    type: z.literal("screen-request"),
    id: z.string(),
    requestId: z.string(),
    /** The computer's sound can be shared, too. */
    audio: z.boolean(),
    sources: z.array(z.object({ id: z.string(), name: z.string(), thumbnail: z.string() })),
  }),
  z.object({ type: z.literal("screen-closed"), id: z.string(), requestId: z.string() }),
]);
export type MeetingViewEvent = z.infer<typeof MeetingViewEvent>;

export function readMeetingEvent(event: unknown): MeetingViewEvent | undefined {
  return MeetingViewEvent.safeParse(event).data;
}

/** The version of the app; undefined when the shell tells anything else. */
export function readDesktopVersion(value: unknown): string | undefined {
  return DesktopVersion.safeParse(value).data;
}

/**
 * The caller keeps the value it passed in, so properties of a newer shell pass the check and stay
 * on it.
 */
export function isDesktopShellState(value: unknown): value is DesktopShellState {
  return DesktopShellState.safeParse(value).success;
}

export function isDesktopUpdateState(value: unknown): value is DesktopUpdateState {
  return DesktopUpdateState.safeParse(value).success;
}

export function isDesktopPresenceState(value: unknown): value is DesktopPresenceState {
  return DesktopPresenceState.safeParse(value).success;
}
