import { isPageHeld } from "../../lib/leave-page";
import { pause } from "../../lib/pause";

const channelName = "pellora:pages";
/** A page that the system has put to sleep never answers. */
const answerWithinMs = 400;

let isAsking = false;

/** Tells the browser's other pages, when they ask, whether this one holds what would end with it. */
export function answerOtherPages(): () => void {
  const channel = new BroadcastChannel(channelName);
  channel.addEventListener("message", ({ data }) => {
    if (data === "asking" && !isAsking && isPageHeld()) channel.postMessage("held");
  });
  return () => channel.close();
}

/** Whether another page of this browser holds what would end with it, such as a call or a half-written poll. */
export async function isOtherPageHeld(): Promise<boolean> {
  const channel = new BroadcastChannel(channelName);
  isAsking = true;
  const answer = new Promise<boolean>((resolve) => {
    channel.addEventListener("message", ({ data }) => {
      if (data === "held") resolve(true);
    });
  });
  channel.postMessage("asking");
  const isHeld = await Promise.race([answer, pause(answerWithinMs).then(() => false)]);
  isAsking = false;
  channel.close();
  return isHeld;
}
