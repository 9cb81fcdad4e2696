/*
 * Lays out the middle of the call window from the call state alone. A video call gets two tiles,
 * the other side's and one's own; an audio call gets the other person's face, plus a tile for the
 * sound once there is a remote stream. While the phase is "recovering", a notice is added and the
 * tiles stay mounted, so their streams are not detached.
 */
import { useCore } from "../core/context";
import { useTranslate } from "../language/useTranslate";
import { PersonAvatar } from "../ui/PersonAvatar";
import { Spinner } from "../ui/Spinner";
import { CallIcon } from "./CallIcon";
import { CallMediaTile } from "./CallMediaTile";
import type { CallState } from "./call-state";

/** Both sides' pictures, or the face of whom one talks to. */
export function CallStage({ state }: { state: CallState }) {
  const core = useCore();
  const t = useTranslate();
  // cameraOff speaks for this device only. Whether the other camera is off is read from the
  // incoming video flow in mediaHealth; while that is null, the camera counts as on.
  const { phase, call, mode, localStream, remoteStream, cameraOff, mediaHealth } = state;
  const isVideo = mode === "video";
  // Null until there is a record of the call. A video tile then has no face to show and falls back
  // to its camera icon.
  const other = call && (core.isMe(call.caller) ? call.callee : call.caller);
  const face = other && (
    <span className="call-face">
      <PersonAvatar person={other} size="large" />
      <span className="call-face-mark">
        <CallIcon mode={call.mode} />
      </span>
    </span>
  );
  return (
    <div className={isVideo ? "call-stage video" : "call-stage"}>
      {!isVideo && face}
      {(isVideo || remoteStream) && (
        <CallMediaTile
          stream={remoteStream}
          hasVideo={isVideo}
          cameraOff={mediaHealth?.video.incoming === "off"}
          sign={face}
          placeholder={
            call?.status === "accepted"
              ? t("상대방 영상을 연결하는 중…")
              : t("상대방이 참여하면 영상이 표시됩니다")
          }
        />
      )}
      {isVideo && (
        <CallMediaTile
          stream={localStream}
          isOwn
          hasVideo
          cameraOff={cameraOff}
          placeholder={phase === "ringing" ? t("수락 후 표시") : t("카메라 준비 중")}
        />
      )}
      {phase === "recovering" && (
        <div className="call-recovery" role="status" aria-atomic="true">
          <Spinner />
          <strong>{t("통화를 복구하고 있습니다")}</strong>
          <span>{t("연결이 돌아오면 자동으로 이어집니다")}</span>
        </div>
      )}
    </div>
  );
}
