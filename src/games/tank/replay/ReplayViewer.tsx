/*
 * Opens a dialog over the battle that loads a conversation's replay and shows one of three things:
 * the failure, the player or a loading text. watchReplay does the loading and checking, and
 * useAnswer holds its outcome. Whether the dialog is open is not kept here but in the shared
 * battle state.
 */
import "./ReplayViewer.css";
import { useRef } from "react";
import { useCore } from "../../../core/context";
import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { describeRefusal } from "../../../lib/describe-refusal";
import { Callout } from "../../../ui/Callout";
import { IconButton } from "../../../ui/IconButton";
import { keepTabInside } from "../../../ui/keep-tab-inside";
import { Loading } from "../../../ui/Loading";
import { useAnswer } from "../../../ui/useAnswer";
import { useDialogFocus } from "../../../ui/useDialogFocus";
import { useKeyLayer } from "../../../ui/useKeyLayer";
import { TankRefusal } from "../engine/game";
import { battleState } from "../session/tank-battle";
import { ReplayPlayer } from "./ReplayPlayer";
import { watchReplay } from "./watch-replay";

/**
 * A TankRefusal already says in its message what is wrong; other errors are described with a
 * general sentence to fall back on. Either result is still translated where it is shown.
 */
function describeFailure(error: unknown): string {
  if (error instanceof TankRefusal) return error.message;
  return describeRefusal(error, "리플레이를 불러오지 못했습니다.");
}

/** The last battle again, once it has proved to be the one that was fought. */
export function ReplayViewer({ conversationId }: { conversationId: string }) {
  const core = useCore();
  const t = useTranslate();
  const language = useLanguage();
  // The section has tabIndex -1, so a script can focus it although Tab does not stop there.
  const viewer = useRef<HTMLElement>(null);
  // The two functions take their arguments in opposite order, hence the wrapper. On failure,
  // reload is offered as a retry unless the error is a TankRefusal.
  const { answer, failure, reload } = useAnswer(conversationId, (signal, id) => watchReplay(id, signal));
  // Only sets the flag; the viewer goes once whoever shows it reacts. The key layer and the close
  // button share this function.
  const close = () => battleState.patch(core, { isReplayOpen: false });
  useKeyLayer(close);
  useDialogFocus(viewer);
  return (
    <section
      ref={viewer}
      className="tank-replay"
      role="dialog"
      aria-modal="true"
      aria-labelledby="tank-replay-title"
      tabIndex={-1}
      onKeyDown={(event) => keepTabInside(event.nativeEvent, event.currentTarget)}
    >
      <header>
        <h3 id="tank-replay-title">{t("서버 서명 리플레이")}</h3>
        <IconButton icon="close" label={t("리플레이 닫기")} onClick={close} />
      </header>
      {failure ? (
        <Callout kind="danger" onRetry={failure.error instanceof TankRefusal ? undefined : reload}>
          {translateMessage(language, describeFailure(failure.error))}
        </Callout>
      ) : answer ? (
        <ReplayPlayer replay={answer} />
      ) : (
        <Loading text={t("서버 기록과 브라우저 재생 결과를 검증하고 있습니다…")} />
      )}
    </section>
  );
}
