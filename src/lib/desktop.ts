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
  setBadgeCount?(count: number): void;
  /** Answers true when the person sees it. */
  showNotification?(notification: DesktopNotification): Promise<unknown>;
  onNotificationClick?(listener: (click: unknown) => void): Unsubscribe;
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
  getVersion?(): Promise<unknown>;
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
  /** Answers true when the view has closed: the person may have wanted to stay. */
  closeMeeting?(id: string): Promise<unknown>;
  releaseMeeting?(id: string): Promise<void>;
  onMeetingEvent?(listener: (event: unknown) => void): Unsubscribe;
}

type BridgeWith<Operation extends keyof DesktopBridge> = DesktopBridge &
  Required<Pick<DesktopBridge, Operation>>;

declare global {
  var pelloraDesktop: unknown;
  interface Navigator {
    userAgentData?: { getHighEntropyValues(hints: string[]): Promise<{ architecture?: string }> };
  }
}

/** One operation, which keeps what the interface says of it, whatever the shell does. */
function readOperation(shell: unknown, name: string) {
  const operation: unknown = Reflect.get(Object(shell), name);
  if (typeof operation !== "function") return undefined;
  const call = async (given: unknown[]): Promise<unknown> => operation.apply(shell, given);
  if (!name.startsWith("on")) {
    return (...given: unknown[]) => {
      const answer = call(given);
      // Whoever waits for the answer hears of a failure all the same.
      answer.catch(() => {});
      return answer;
    };
  }
  return (listener: unknown): Unsubscribe => {
    let end: unknown;
    try {
      end = operation.call(shell, listener);
    } catch {
      // Nothing will be heard of this matter.
    }
    return () => void (typeof end === "function" && end());
  };
}

/**
 * The bridge of the desktop shell, if it has all that is needed; undefined without any such shell. What is no
 * function is missing, requests always answer with a promise, and subscriptions with their end.
 */
export function getDesktopBridge<Name extends keyof DesktopBridge = never>(
  ...needed: readonly Name[]
): BridgeWith<Name> | undefined {
  const shell: unknown = globalThis.pelloraDesktop ?? undefined;
  if (shell === undefined) return undefined;
  const bridge = new Proxy<DesktopBridge>({}, { get: (_, name) => readOperation(shell, String(name)) });
  return offers(bridge, needed) ? bridge : undefined;
}

function offers<Name extends keyof DesktopBridge>(
  bridge: DesktopBridge,
  needed: readonly Name[],
): bridge is BridgeWith<Name> {
  return needed.every((name) => bridge[name] !== undefined);
}

/** The system that the shell runs on, as it calls it; an empty text where it does not tell. */
export function getDesktopPlatform(): string {
  const platform: unknown = Reflect.get(Object(globalThis.pelloraDesktop), "platform");
  return typeof platform === "string" ? platform : "";
}

/** The bridge of a shell that shows meetings itself. */
export const getMeetingBridge = () =>
  getDesktopBridge(
    "openMeeting",
    "resizeMeeting",
    "selectMeetingScreen",
    "closeMeeting",
    "releaseMeeting",
    "onMeetingEvent",
  );

export function isDesktopShellCommand(value: unknown): value is DesktopShellCommand {
  return DesktopShellCommand.safeParse(value).success;
}
