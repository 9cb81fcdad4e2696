/*
 * Keeps the status of a meeting fresh while its card is in sight. An observer starts the polling
 * when the card comes into view and stops it when the card leaves; each check writes its outcome
 * into the one state that the hook returns.
 */
import { type RefObject, useEffect, useState } from "react";
import { getMeetingStatus } from "../../api/meetings";
import type { MeetingStatus } from "../../contracts/meetings";
import { startPolling } from "../../lib/polling";

const intervalMs = 15_000;
const longestCheckMs = 8_000;

interface KnownStatus {
  status: MeetingStatus;
  /** The first check has come to its end. */
  loaded: boolean;
  /** The last check failed. */
  unavailable: boolean;
}

const nothingKnown: KnownStatus = {
  status: { state: "unknown", recordsEnabled: false, participantName: "", participantToken: "" },
  loaded: false,
  unavailable: false,
};

/** How a meeting stands, asked again and again as long as somebody can see its card. */
export function useMeetingStatus(
  conversationId: string,
  messageId: string,
  card: RefObject<Element | null>,
): KnownStatus {
  const [known, setKnown] = useState(nothingKnown);

  useEffect(() => {
    const element = card.current;
    if (!element) return;
    const check = async (signal: AbortSignal) => {
      try {
        const status = await getMeetingStatus(
          { conversationId, messageId },
          AbortSignal.any([signal, AbortSignal.timeout(longestCheckMs)]),
        );
        // An answer that comes after the stop must not change the state.
        if (!signal.aborted) setKnown({ status, loaded: true, unavailable: false });
      } catch (failure) {
        // Keeps the last known status and only marks it as unavailable.
        if (!signal.aborted) setKnown(({ status }) => ({ status, loaded: true, unavailable: true }));
        // Passed on so that the polling learns of the failure, too.
        throw failure;
      }
    };
    let stop = () => {};
    const sight = new IntersectionObserver((entries) => {
      // Ends the running polling first, or a second report of visibility would leave two going.
      stop();
      // Several changes can come in one call; the last entry is the newest.
      stop = entries.at(-1)?.isIntersecting ? startPolling(check, { intervalMs }).stop : () => {};
    });
    sight.observe(element);
    return () => {
      sight.disconnect();
      stop();
    };
  }, [conversationId, messageId, card]);

  return known;
}
