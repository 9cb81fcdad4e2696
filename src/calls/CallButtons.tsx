import "./CallButtons.css";
import type { CallMode } from "../contracts/calls";
import { useCore, useSlice } from "../core/context";
import { useFeatureState } from "../core/feature-state";
import { getOpenConversation, getShownDirectMessage } from "../core/navigation/view";
import { useTranslate } from "../language/useTranslate";
import { CallIcon } from "./CallIcon";
import { callState } from "./call-state";
import { getCallController } from "./controller";
import { useHasJustCome } from "./useHasJustCome";

/** The ways to call whom the open direct message is with. */
export function CallButtons() {
  const core = useCore();
  const conversation = useSlice(({ team, view }) =>
    getOpenConversation(view) ? getShownDirectMessage(team.bootstrap, view) : undefined,
  );
  const isConnected = useSlice(({ connection }) => connection.connected);
  const isTaken = useFeatureState(callState, ({ phase }) => phase !== "none");
  const hasAudio = useFeatureState(callState, (state) => state.hasAudio);
  const hasVideo = useFeatureState(callState, (state) => state.hasVideo);
  const canBeCalled =
    conversation?.participants.length === 2 &&
    conversation.participants.every(({ id, status }) => status === "active" && !id.startsWith("bot-"));
  if (!canBeCalled) return null;
  const start = (mode: CallMode) => void getCallController(core).start(conversation.id, mode);
  return (
    <>
      {hasAudio && <CallButton mode="audio" disabled={isTaken || !isConnected} onStart={start} />}
      {hasVideo && <CallButton mode="video" disabled={isTaken || !isConnected} onStart={start} />}
    </>
  );
}

interface CallButtonProps {
  mode: CallMode;
  disabled: boolean;
  onStart: (mode: CallMode) => void;
}

function CallButton({ mode, disabled, onStart }: CallButtonProps) {
  const t = useTranslate();
  const label = mode === "video" ? t("화상 통화") : t("음성 통화");
  // On a slow line it takes the place of another button, which somebody may be pressing.
  const isNew = useHasJustCome();
  return (
    <button
      type="button"
      className={`button button-quiet ${mode === "audio" ? "button-small" : "button-icon"} call-button${isNew ? " new" : ""}`}
      title={label}
      aria-label={label}
      // A disabled button would lose the focus, which comes back here after the call.
      aria-disabled={disabled}
      // Whoever was writing writes on while it rings.
      onMouseDown={(event) => event.preventDefault()}
      onClick={disabled ? undefined : () => onStart(mode)}
    >
      <CallIcon mode={mode} />
      {mode === "audio" && <span className="call-button-name">{label}</span>}
    </button>
  );
}
