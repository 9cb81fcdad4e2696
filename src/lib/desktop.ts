import * as z from "zod/mini";
import type { DesktopDownloads } from "../contracts/downloads";
import { checked, integer, list, oneOf, text } from "../contracts/fields";

const DesktopServer = z.object({
  id: text(1, 100),
  name: text(1, 100),
  url: text(0, 2048),
  active: z.boolean(),
  faviconUrl: z.nullable(z.string()),
  unreadCount: integer(0, 9999),
});

const DesktopShellState = z.object({
  servers: list(DesktopServer, 0, 8),
  activeServerId: z.nullable(z.string()),
  canAdd: z.boolean(),
});
export type DesktopShellState = z.infer<typeof DesktopShellState>;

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

const DesktopShellCommand = oneOf([
  "search",
  "settings",
  "downloads",
  "download-history",
  "keyboard-shortcuts",
]);
export type DesktopShellCommand = z.infer<typeof DesktopShellCommand>;

export interface DesktopNotification {
  title: string;
  body: string;
  tag: string;
  /** A path of this client, with its query. */
  target: string;
  organizationId: string;
}

/** Where the shell draws a meeting over the page, in pixels of the viewport. */
export type MeetingBounds = Record<"x" | "y" | "width" | "height", number>;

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

export type DownloadAction = "open" | "show" | "cancel" | "clear";

type Unsubscribe = () => void;

/**
 * What the desktop shell offers on the page. Shells differ in age, so every operation may be missing, and
 * what they report is unknown until a guard of this module has looked at it.
 */
export interface DesktopBridge {
  platform?: string;
  setBadgeCount?(count: number): void;
  showNotification?(notification: DesktopNotification): Promise<boolean>;
  onNotificationClick?(
    listener: (click: Pick<DesktopNotification, "target" | "organizationId">) => void,
  ): Unsubscribe;
  onDesktopShellCommand?(listener: (command: unknown) => void): Unsubscribe;
  openServerManager?(): Promise<void>;
  getDesktopShellState?(): Promise<unknown>;
  onDesktopShellState?(listener: (state: unknown) => void): Unsubscribe;
  switchDesktopServer?(serverId: string): Promise<void>;
  /** Opens the shell's own menu at a point of the page, in pixels. */
  showDesktopApplicationMenu?(point: { x: number; y: number }): void;
  getPresenceState?(): Promise<unknown>;
  onPresenceState?(listener: (state: unknown) => void): Unsubscribe;
  onBeforeUpdateRestart?(mayRestart: () => boolean): void;
  onUpdateRestartCancelled?(listener: () => void): void;
  getVersion?(): Promise<string>;
  getUpdateStatus?(): Promise<unknown>;
  onUpdateStatus?(listener: (status: unknown) => void): Unsubscribe;
  /** Installs the update that is ready, now or when the person quits the app; asked again, it does not. */
  manageUpdate?(kind: "restart" | "on-quit"): Promise<unknown>;
  getDownloads?(): Promise<unknown>;
  /** To clear forgets what has finished; the files stay. */
  downloadAction?(action: DownloadAction, id?: string): Promise<void>;
  onDownloadsChanged?(listener: () => void): Unsubscribe;
  openMeeting?(meeting: {
    id: string;
    conversationId: string;
    messageId: string;
    mode: "join" | "start";
    bounds: MeetingBounds;
  }): Promise<void>;
  resizeMeeting?(id: string, bounds: MeetingBounds): Promise<void>;
  /** Shares a screen or window, or none. */
  selectMeetingScreen?(
    id: string,
    requestId: string,
    sourceId: string | null,
    shareAudio: boolean,
  ): Promise<void>;
  /** Whether the view has closed: the person may have wanted to stay. */
  closeMeeting?(id: string): Promise<boolean>;
  releaseMeeting?(id: string): Promise<void>;
  onMeetingEvent?(listener: (event: unknown) => void): Unsubscribe;
}

type BridgeWith<Operation extends keyof DesktopBridge> = DesktopBridge &
  Required<Pick<DesktopBridge, Operation>>;

declare global {
  var pelloraDesktop: DesktopBridge | undefined;
  interface Navigator {
    userAgentData?: { getHighEntropyValues(hints: string[]): Promise<{ architecture?: string }> };
  }
}

/** The bridge of the desktop shell; undefined means that the page runs in a browser. */
export function getDesktopBridge(): DesktopBridge | undefined {
  return globalThis.pelloraDesktop ?? undefined;
}

function offers(bridge: unknown, operations: readonly (keyof DesktopBridge)[]): boolean {
  if (typeof bridge !== "object" || bridge === null) return false;
  return operations.every((operation) => typeof Reflect.get(bridge, operation) === "function");
}

export function hasDesktopServerManager(bridge: unknown): bridge is BridgeWith<"openServerManager"> {
  return offers(bridge, ["openServerManager"]);
}

const shellOperations = [
  "openServerManager",
  "getDesktopShellState",
  "switchDesktopServer",
  "showDesktopApplicationMenu",
  "onDesktopShellState",
  "onDesktopShellCommand",
] as const;

/** Whether the shell is one that leaves its title bar, with the server switcher, to the page. */
export function isDesktopShellBridge(
  bridge: unknown,
): bridge is BridgeWith<(typeof shellOperations)[number]> {
  return offers(bridge, shellOperations);
}

const meetingOperations = [
  "openMeeting",
  "resizeMeeting",
  "selectMeetingScreen",
  "closeMeeting",
  "releaseMeeting",
  "onMeetingEvent",
] as const;

/** The bridge of a shell that shows meetings itself. */
export function getMeetingBridge(): BridgeWith<(typeof meetingOperations)[number]> | undefined {
  const bridge = getDesktopBridge();
  return hasMeetings(bridge) ? bridge : undefined;
}

function hasMeetings(bridge: unknown): bridge is BridgeWith<(typeof meetingOperations)[number]> {
  return offers(bridge, meetingOperations);
}

export function readMeetingEvent(event: unknown): MeetingViewEvent | undefined {
  return MeetingViewEvent.safeParse(event).data;
}

export function isDesktopShellCommand(value: unknown): value is DesktopShellCommand {
  return DesktopShellCommand.safeParse(value).success;
}

export function isDesktopShellState(value: unknown): value is DesktopShellState {
  return DesktopShellState.safeParse(value).success;
}

export function isDesktopUpdateState(value: unknown): value is DesktopUpdateState {
  return DesktopUpdateState.safeParse(value).success;
}

export function isDesktopPresenceState(value: unknown): value is DesktopPresenceState {
  return DesktopPresenceState.safeParse(value).success;
}

type DesktopArtifact = DesktopDownloads["artifacts"][number];

/** An installer to fetch by hand; the label is translated where it is shown. */
export type DesktopUpdateLink = DesktopArtifact & {
  href: string;
  label: "업데이트 받기" | `업데이트 받기 · ${"Apple Silicon" | "Intel Mac"}`;
};

function wantedArtifacts(platform: string, architecture: string): DesktopArtifact["artifact"][] {
  if (platform === "win32") return ["windows"];
  if (platform === "linux") return ["linux-deb"];
  if (platform !== "darwin") return [];
  if (architecture === "arm") return ["mac-arm64"];
  return architecture === "x86" ? ["mac-x64"] : ["mac-arm64", "mac-x64"];
}

/** The available updates for a shell that cannot install them itself. */
export function buildDesktopUpdateLinks(
  { artifacts }: DesktopDownloads,
  platform: string,
  architecture: string,
): DesktopUpdateLink[] {
  const wanted = wantedArtifacts(platform, architecture);
  return wanted.flatMap((name): DesktopUpdateLink[] => {
    const found = artifacts.find(({ artifact, available }) => artifact === name && available);
    if (found === undefined) return [];
    const processor = name === "mac-arm64" ? "Apple Silicon" : "Intel Mac";
    return [
      {
        ...found,
        href: `/api/v1/desktop/downloads/${name}${found.dmgAvailable ? "?format=dmg" : ""}`,
        label: wanted.length === 1 ? "업데이트 받기" : `업데이트 받기 · ${processor}`,
      },
    ];
  });
}

/** The processor family of a Mac, or an empty text where the browser does not tell. */
export async function getMacArchitecture(platform: string): Promise<string> {
  if (platform !== "darwin") return "";
  try {
    const hints = await navigator.userAgentData?.getHighEntropyValues(["architecture"]);
    return hints?.architecture ?? "";
  } catch {
    return "";
  }
}
