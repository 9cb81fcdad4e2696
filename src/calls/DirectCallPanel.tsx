import "./DirectCallPanel.css";
import { useEffect, useRef } from "react";
import { useCore } from "../core/context";
import { useFeatureState } from "../core/feature-state";
import { useTranslate } from "../language/useTranslate";
import { Button } from "../ui/Button";
import { callState, isIncoming } from "./call-state";
import { getCallController } from "./controller";

/** Who is on the line, and what can be done about it. */
export function DirectCallPanel() {
  const core = useCore();
  const t = useTranslate();
  const controller = getCallController(core);
  const { call, status, error, busy, localStream, remoteStream, muted, cameraOff, mode } = useFeatureState(
    callState,
    (state) => state,
  );
  const rings = isIncoming(core, call) && !busy;
  return (
    <section className="call-window" aria-label={t("통화")}>
      <MediaView stream={remoteStream} label={t("상대방 화면")} />
      {mode === "video" && <MediaView stream={localStream} label={t("내 화면")} isOwn />}
      <p role="status">{status}</p>
      {error && <p role="alert">{error}</p>}
      <div className="call-window-controls">
        {rings && <Button onClick={() => void controller.accept()}>{t("수락")}</Button>}
        {rings && <Button onClick={() => void controller.end("declined")}>{t("거절")}</Button>}
        {!rings && localStream && (
          <Button aria-pressed={muted} onClick={() => controller.toggleMute()}>
            {t("마이크")}
          </Button>
        )}
        {!rings && localStream && mode === "video" && (
          <Button aria-pressed={cameraOff} onClick={() => controller.toggleCamera()}>
            {t("카메라")}
          </Button>
        )}
        {!rings && (call || busy) && <Button onClick={() => void controller.end()}>{t("통화 종료")}</Button>}
        {!call && !busy && <Button onClick={() => controller.dismiss()}>{t("닫기")}</Button>}
      </div>
    </section>
  );
}

function MediaView({
  stream,
  label,
  isOwn = false,
}: {
  stream: MediaStream | null;
  label: string;
  isOwn?: boolean;
}) {
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    if (video.current) video.current.srcObject = stream;
  }, [stream]);
  return <video ref={video} aria-label={label} autoPlay playsInline muted={isOwn} />;
}
