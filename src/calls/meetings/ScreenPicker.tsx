/*
 * Lists the sources of one screen request as buttons and reports the choice through a single
 * callback. Pressing a source answers at once, with the state of the sound box at that moment;
 * there is no separate step to confirm.
 */
import { useState } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import type { ScreenRequest } from "./useMeetingView";

interface ScreenPickerProps {
  /**
   * Supplies the sources and says whether sound can be offered; without it the box is not drawn.
   */
  request: ScreenRequest;
  /** None refuses. */
  onChoose: (sourceId: string | null, shareAudio: boolean) => void;
}

/** What of the computer the others in the meeting may see. */
export function ScreenPicker({ request, onChoose }: ScreenPickerProps) {
  const t = useTranslate();
  // Begins unticked, so sharing the sound takes a deliberate press before the source is chosen.
  const [shareAudio, setShareAudio] = useState(false);
  return (
    <section className="meeting-screen-picker" aria-label={t("화면 공유 선택")}>
      <h3>{t("공유할 화면 또는 창을 선택하세요")}</h3>
      <p>{t("선택한 화면의 내용이 회의 참여자에게 보입니다.")}</p>
      {request.audio && (
        <label>
          <input type="checkbox" checked={shareAudio} onChange={() => setShareAudio(!shareAudio)} />{" "}
          {t("컴퓨터 소리도 공유")}
        </label>
      )}
      <div className="meeting-screen-picker-sources">
        {request.sources.map(({ id, name, thumbnail }) => (
          <button key={id} type="button" onClick={() => onChoose(id, shareAudio)}>
            <img src={thumbnail} alt="" />
            <span>{name}</span>
          </button>
        ))}
      </div>
      <Button autoFocus onClick={() => onChoose(null, shareAudio)}>
        {t("취소")}
      </Button>
    </section>
  );
}
