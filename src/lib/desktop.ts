import type * as z from "zod/mini";
import { oneOf } from "../contracts/fields";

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

export type DownloadAction = "open" | "show" | "cancel" | "clear";

type Unsubscribe = () => void;

/**
 * What the desktop shell offers on the page. Shells differ in age, so every operation may be missing, and
 * what they report is unknown until `desktop-reports.ts` has looked at it.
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

export function isDesktopShellCommand(value: unknown): value is DesktopShellCommand {
  return DesktopShellCommand.safeParse(value).success;
}
