/*
 * Ties a meeting view of the desktop shell to an element of the page. The effect opens a view
 * under a fresh id, keeps its bounds in step with the element and releases it on cleanup. Events
 * from the shell change the state, and the two returned functions answer a screen request or close
 * the view.
 */
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from "react";
import type { MeetingPlace } from "../../api/meetings";
import type { KnownText } from "../../language/texts";
import { getMeetingBridge, type MeetingBounds } from "../../lib/desktop";
import { type MeetingViewEvent, readMeetingEvent } from "../../lib/desktop-reports";
import { createUuidV4 } from "../../lib/uuid";
import type { MeetingMode } from "./invitation";

export type ScreenRequest = Extract<MeetingViewEvent, { type: "screen-request" }>;

function readBounds(frame: Element): MeetingBounds {
  const { x, y, width, height } = frame.getBoundingClientRect();
  return { x: Math.max(0, x), y: Math.max(0, y), width, height };
}

/** The meeting that the desktop shell draws over a part of the page. */
export function useMeetingView(
  { conversationId, messageId }: MeetingPlace,
  mode: MeetingMode,
  frame: RefObject<Element | null>,
  onClose: () => void,
) {
  // A ref, because the functions below need the id of the present view and nothing is drawn from
  // it.
  const viewId = useRef("");
  const [isOpen, setOpen] = useState(false);
  const [isClosing, setClosing] = useState(false);
  // The shell's own words come as they are.
  const [error, setError] = useState<KnownText | { message: string }>();
  const [screenRequest, setScreenRequest] = useState<ScreenRequest>();

  const follow = useEffectEvent((event: MeetingViewEvent) => {
    if (event.type === "error") {
      setError({ message: event.message });
      setOpen(false);
    } else if (event.type === "screen-request") {
      setError(undefined);
      setScreenRequest(event);
    } else {
      // Removes the request only if it is the one that has ended; a newer one stays.
      setScreenRequest((pending) => (pending?.requestId === event.requestId ? undefined : pending));
    }
  });

  useEffect(() => {
    const bridge = getMeetingBridge();
    const element = frame.current;
    if (!bridge || !element) return;
    // A new id for each opening tells the events of this view from those of an earlier one.
    const id = createUuidV4();
    let isCurrent = true;
    let nextFrame = 0;
    viewId.current = id;
    setOpen(false);
    setError(undefined);
    setScreenRequest(undefined);

    const resize = () => {
      // Several changes before the next frame send the bounds just once.
      cancelAnimationFrame(nextFrame);
      nextFrame = requestAnimationFrame(() => {
        // A view that is not there yet, or no longer, has no size.
        bridge.resizeMeeting(id, readBounds(element)).catch(() => {});
      });
    };
    // Listens before the view is opened, so that no early event is missed.
    const endEvents = bridge.onMeetingEvent((given) => {
      const event = readMeetingEvent(given);
      if (isCurrent && event?.id === id) follow(event);
    });
    const sizes = new ResizeObserver(resize);
    sizes.observe(element);
    addEventListener("resize", resize);
    bridge.openMeeting({ id, conversationId, messageId, mode, bounds: readBounds(element) }).then(
      () => {
        if (!isCurrent) return;
        setOpen(true);
        // Sizes sent before the view was there may have been lost, so the present one is sent
        // again.
        resize();
      },
      () => {
        if (isCurrent) {
          setError("회의를 열지 못했습니다. 회의 상태와 연결을 확인한 뒤 다시 열어 주세요.");
        }
      },
    );
    return () => {
      // Set first, so that a late answer or event of this view no longer touches the state.
      isCurrent = false;
      cancelAnimationFrame(nextFrame);
      sizes.disconnect();
      removeEventListener("resize", resize);
      endEvents();
      bridge.releaseMeeting(id).catch(() => {});
    };
  }, [conversationId, messageId, mode, frame]);

  // Success leaves the request standing here; it goes when the shell reports its end. Only a
  // failure clears it directly.
  async function chooseScreen(sourceId: string | null, shareAudio: boolean): Promise<void> {
    if (!screenRequest) return;
    try {
      await getMeetingBridge()?.selectMeetingScreen(
        viewId.current,
        screenRequest.requestId,
        sourceId,
        shareAudio,
      );
    } catch {
      setError("화면 공유 요청이 만료되었습니다. 회의 화면에서 다시 시도해 주세요.");
      setScreenRequest(undefined);
    }
  }

  async function close(): Promise<void> {
    if (isClosing) return;
    // With a request pending, the first press refuses it and leaves the meeting open; closing
    // takes another.
    if (screenRequest) {
      await chooseScreen(null, false);
      return;
    }
    // After a failed opening or a reported error there is no open view to ask, so the page closes
    // directly.
    if (error !== undefined && !isOpen) {
      onClose();
      return;
    }
    setClosing(true);
    try {
      // The page stays unless the shell answers that the view has closed.
      if (await getMeetingBridge()?.closeMeeting(viewId.current)) onClose();
    } catch {
      setError("회의 화면을 닫지 못했습니다. 다시 시도해 주세요.");
    }
    setClosing(false);
  }

  return { isOpen, isClosing, error, screenRequest, chooseScreen, close };
}
