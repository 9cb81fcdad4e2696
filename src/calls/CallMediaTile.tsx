/*
 * Plays one media stream in a video element and covers it with a placeholder while there is
 * nothing to see. An effect attaches the stream and asks for playback; the element's own events
 * then tell whether a picture has come. If the browser refuses to play, a button appears whose
 * press asks again.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";
import { useTranslate } from "../language/useTranslate";
import { CallIcon } from "./CallIcon";
import { windowChangeEvent } from "./useCallWindowHost";

interface CallMediaTileProps {
  stream: MediaStream | null;
  isOwn?: boolean;
  hasVideo: boolean;
  /** Stands in the picture's place until there is one. */
  placeholder: string;
  /** Whom it will show. */
  sign?: ReactNode;
  cameraOff: boolean;
}

/** The picture and sound of one side; of an audio call only the sound. */
export function CallMediaTile({
  stream,
  isOwn = false,
  hasVideo,
  placeholder,
  sign,
  cameraOff,
}: CallMediaTileProps) {
  const t = useTranslate();
  const media = useRef<HTMLVideoElement>(null);
  const [hasPicture, setPicture] = useState(false);
  const [isRefused, setRefused] = useState(false);

  // Reads the ref at the moment of the call and need not be a dependency of the effect below. The
  // browser rejects with NotAllowedError when it wants a press by the person first, and only that
  // shows the button. Other failures, such as an AbortError because a new stream was set
  // meanwhile, leave it hidden.
  const play = useEffectEvent(() => {
    media.current?.play().then(
      () => setRefused(false),
      (error: unknown) => setRefused(error instanceof Error && error.name === "NotAllowedError"),
    );
  });
  useEffect(() => {
    const element = media.current;
    if (!element) return;
    // What was learnt of the previous stream must not outlast it: the tile is blank again until
    // the new one reports a size.
    setPicture(false);
    setRefused(false);
    element.srcObject = stream;
    if (stream === null) return;
    // One fixed function for the life of the effect, so the cleanup removes the very listener that
    // was added. Playback is asked for again on a window change because a media element that is
    // taken out of its document gets paused.
    const replay = () => play();
    replay();
    addEventListener(windowChangeEvent, replay);
    return () => {
      removeEventListener(windowChangeEvent, replay);
      element.srcObject = null;
    };
  }, [stream]);

  // The width is 0 while no picture is known, so a stream that brings only sound stays covered. A
  // later resize event, say from 0 to 640, uncovers it.
  const followPicture = () => setPicture((media.current?.videoWidth ?? 0) > 0);
  const isBlank = hasVideo && (!hasPicture || cameraOff);
  // In an audio call the tile is hidden and its element still plays the sound. A refusal brings
  // the tile into view, since the button for playing sits inside it.
  return (
    <div className={`call-tile${isOwn ? " own" : ""}`} hidden={!hasVideo && !isRefused}>
      <video
        ref={media}
        aria-label={isOwn ? t("내 카메라") : t("상대방 영상·음성")}
        autoPlay
        playsInline
        muted={isOwn}
        hidden={!hasVideo}
        onLoadedData={followPicture}
        onResize={followPicture}
      />
      {isBlank && (
        <div className="call-tile-placeholder">
          {sign ?? <CallIcon mode="video" size={22} />}
          <span>{cameraOff ? t("카메라 꺼짐") : placeholder}</span>
        </div>
      )}
      {hasVideo && !isBlank && <span className="call-tile-name">{isOwn ? t("나") : t("상대방")}</span>}
      {isRefused && (
        <button type="button" className="button call-tile-play" onClick={() => play()}>
          {isOwn ? t("내 카메라 재생") : t("상대방 소리·영상 재생")}
        </button>
      )}
    </div>
  );
}
