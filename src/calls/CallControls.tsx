/*
 * Draws the row of buttons for a call and hands each press to the controller that
 * getCallController gives for the core. It keeps no state: what appears follows from the call
 * state passed in, so a press changes the row only when a new state comes down. The two wrapper
 * divs are rendered in every phase, even when empty, and so hold the slots of the device buttons
 * and of the button that ends the call.
 */
import { useCore } from "../core/context";
import { useTranslate } from "../language/useTranslate";
import { CallControlIcon } from "./CallIcon";
import { type CallState, isInCall } from "./call-state";
import { getCallController } from "./controller";

/**
 * All that can be done in a call, in one row. Each button has a place of its own, whatever else is there: a second press
 * must not hit another one.
 */
export function CallControls({ state }: { state: CallState }) {
  const core = useCore();
  const t = useTranslate();
  const controller = getCallController(core);
  // The phase picks the buttons in the middle: "ringing" gives accept and decline, "none" gives
  // close. Those are just the two phases that isInCall rules out, so the button that ends the call
  // never stands beside them. The device buttons hang on the local stream instead, and the one for
  // the camera also on a video call.
  const { phase, localStream, mode, muted, cameraOff } = state;
  return (
    <div className="call-controls">
      <div className="call-devices">
        {localStream && (
          <RoundButton
            label={muted ? t("마이크 켜기") : t("마이크 끄기")}
            icon="mic"
            isOff={muted}
            onPress={() => controller.toggle("audio")}
          />
        )}
        {localStream && mode === "video" && (
          <RoundButton
            label={cameraOff ? t("카메라 켜기") : t("카메라 끄기")}
            icon="video"
            isOff={cameraOff}
            onPress={() => controller.toggle("video")}
          />
        )}
      </div>
      {phase === "ringing" && (
        <>
          <button type="button" className="button call-accept" onClick={() => void controller.accept()}>
            {t("수락")}
          </button>
          <button
            type="button"
            className="button button-danger"
            onClick={() => void controller.end("declined")}
          >
            {t("거절")}
          </button>
        </>
      )}
      {phase === "none" && (
        <button type="button" className="button" onClick={() => controller.dismiss()}>
          {t("닫기")}
        </button>
      )}
      <div className="call-way-out">
        {isInCall(state) && (
          <button
            type="button"
            className="call-round-button call-end"
            aria-label={t("통화 종료")}
            title={t("통화 종료")}
            onClick={() => void controller.end()}
          >
            <CallControlIcon name="end" />
          </button>
        )}
      </div>
    </div>
  );
}

interface RoundButtonProps {
  label: string;
  icon: "mic" | "video";
  /**
   * True while the device is switched off, so aria-pressed means "off" here, not "on".
   */
  isOff: boolean;
  onPress: () => void;
}

/**
 * The label tells what a press will do, while isOff tells how things are now: a muted microphone
 * is struck through and labelled with the offer to turn it on.
 */
function RoundButton({ label, icon, isOff, onPress }: RoundButtonProps) {
  return (
    <button
      type="button"
      className="call-round-button"
      aria-label={label}
      title={label}
      aria-pressed={isOff}
      onClick={onPress}
    >
      <CallControlIcon name={icon} off={isOff} />
    </button>
  );
}
