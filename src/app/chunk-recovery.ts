import { initialLanguage } from "../language/initial-language";
import { translate } from "../language/translate";
import { chunkMissingEvent } from "../lib/lazy";
import { isPageHeld, reloadPageEvent } from "../lib/leave-page";
import { readStorageItem, writeStorageItem } from "../lib/storage";
import { tellLateFailure } from "../ui/late-failures";

const recoveryKey = "pellora:web-chunk-recovery";
const recoveryPause = 60_000;

/** Whether the page may reload once more for a chunk that is gone, given the time of the last such reload. */
export function isChunkRecoveryAllowed(lastReload: string | undefined, now: number): boolean {
  const time = Number(lastReload ?? 0);
  return !Number.isFinite(time) || time <= 0 || time > now || now - time >= recoveryPause;
}

// Where the browser refuses storage, the history entry alone keeps a broken page from reloading for ever.
function readLastReload(): string | undefined {
  const state: unknown = history.state;
  const kept = typeof state === "object" && state !== null && recoveryKey in state ? state[recoveryKey] : "";
  return readStorageItem("tab", recoveryKey) ?? String(kept);
}

function rememberReload(now: number): void {
  writeStorageItem("tab", recoveryKey, String(now));
  const state: unknown = history.state;
  history.replaceState({ ...(typeof state === "object" ? state : {}), [recoveryKey]: now }, "");
}

const mustWait = () => isPageHeld() || !dispatchEvent(new Event(reloadPageEvent, { cancelable: true }));

const askAgainMs = 2000;

function tellOfWaiting(): void {
  tellLateFailure(
    translate(
      initialLanguage(),
      "새 버전이 설치되어 이 화면은 페이지를 다시 불러온 뒤에 열립니다. 통화와 쓰던 글이 끝나면 저절로 다시 불러옵니다.",
      "A new version was installed: this opens once the page has been reloaded, which happens by itself as soon as your call is over and nothing you have written would be lost.",
    ),
  );
}

/**
 * Reloads the page when a chunk is gone, as after a new version was installed on the server; the screen that wanted it waits
 * until a call is over and written words are sent or thrown away. A failure soon after such a reload goes on to that screen.
 */
export function recoverFromMissingChunks(): void {
  let isWaiting = false;
  const reload = () => {
    if (mustWait()) {
      setTimeout(reload, askAgainMs);
      return;
    }
    rememberReload(Date.now());
    location.reload();
  };
  addEventListener(chunkMissingEvent, (failure) => {
    if (!isWaiting && !isChunkRecoveryAllowed(readLastReload(), Date.now())) return;
    // Several screens may miss their chunks: a page on its way out must not complain of the second.
    failure.preventDefault();
    if (mustWait()) tellOfWaiting();
    if (!isWaiting) reload();
    isWaiting = true;
  });
}
