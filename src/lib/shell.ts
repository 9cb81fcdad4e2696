import { shellReportsPresence } from "../api/desktop-presence";
import { isAndroidApp } from "./android";
import { getDesktopBridge } from "./desktop";
import { keysOf } from "./keys-of";

/** What shows this page: a new kind has to answer every question below. */
type ShellKind = "browser" | "desktop" | "android";

type Answers = Record<ShellKind, boolean | (() => boolean)>;

const questions = {
  /** The person has an app already: nobody offers them one, and it brings them the news. */
  isApp: { browser: false, desktop: true, android: true },
  /** It leaves the title bar of its window, with the server switcher, to the page. */
  leavesTitleBar: { browser: false, desktop: leavesTitleBar, android: false },
  /** It tells the server itself whether the person is at work. */
  reportsPresence: { browser: false, desktop: shellReportsPresence, android: false },
  /** Its own notifications tell of new mails. */
  notifiesOfMail: { browser: false, desktop: false, android: true },
  /** It is signed in itself: its session has to follow the page's, and it renews both. */
  keepsSession: { browser: false, desktop: false, android: true },
  /** A page out of sight stands still, and has to catch up when it is seen again. */
  freezesHiddenPages: { browser: false, desktop: false, android: true },
  /** No page has another one beside it: in sight it has the focus, whatever its document says. */
  showsOnePage: { browser: false, desktop: false, android: true },
  /** It asks the person about a page that does not want to go; otherwise that page would stay without a word. */
  asksBeforeLeaving: { browser: true, desktop: false, android: true },
  /** The person can allow the page to open windows; otherwise only a newer app does. */
  letsAllowWindows: { browser: true, desktop: false, android: true },
  /** Enter begins a new line on its keyboard, and only the button sends. */
  keepsEnter: { browser: false, desktop: false, android: true },
  /** People begin with the list of their conversations. */
  beginsWithList: { browser: false, desktop: false, android: true },
  /** Its pages may have a service worker. */
  takesServiceWorker: { browser: true, desktop: true, android: false },
} satisfies Record<string, Answers>;

function leavesTitleBar(): boolean {
  const bridge = getDesktopBridge(
    "openServerManager",
    "getDesktopShellState",
    "switchDesktopServer",
    "showDesktopApplicationMenu",
    "onDesktopShellState",
    "onDesktopShellCommand",
  );
  return bridge !== undefined;
}

/** By what each app is known; whatever shows the page without one is a browser. */
const isAround: Record<Exclude<ShellKind, "browser">, () => boolean> = {
  desktop: () => getDesktopBridge() !== undefined,
  android: isAndroidApp,
};

function findKind(): ShellKind {
  return keysOf(isAround).find((kind) => isAround[kind]()) ?? "browser";
}

/** What the client wants to know of the program around the page. What that does on request is its bridge's matter. */
export function askShell(question: keyof typeof questions): boolean {
  const answers: Answers = questions[question];
  const answer = answers[findKind()];
  return typeof answer === "function" ? answer() : answer;
}
