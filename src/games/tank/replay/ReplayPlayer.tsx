/*
 * Shows one frame of a replay at a time, chosen by a slider or by buttons that go one step back or
 * on. The index is the only state; the board gets its aim and its moment from the chosen frame,
 * and nothing here advances the clock. The signed record can be saved as a file from the same
 * place.
 */
import { useState } from "react";
import { countOf } from "../../../language/count-of";
import { useTranslate } from "../../../language/useTranslate";
import { saveFile } from "../../../lib/save-file";
import { Button } from "../../../ui/Button";
import { BattlefieldBoard } from "../battlefield/BattlefieldBoard";
import { useBattle } from "../session/useBattle";
import type { WatchedReplay } from "./watch-replay";

/**
 * The board expects a handler for aiming, but a finished battle cannot be aimed. Kept outside the
 * component, it is the same function at every render.
 */
const ignoreAim = () => {};

/** Steps through a battle shot by shot. */
export function ReplayPlayer({ replay: { frames, inputs, record } }: { replay: WatchedReplay }) {
  const t = useTranslate();
  const accountId = useBattle((battle) => battle.accountId);
  const [index, setIndex] = useState(0);
  const last = frames.length - 1;
  // The index outlives a change of the replay, so it is held within the new list. With no frames
  // last is -1, which finds nothing and leads to null below.
  const frame = frames[Math.min(index, last)];
  if (!frame) return null;
  // A frame without a shot is drawn with angle 30, power 50, facing right, at the time its turn
  // was ready.
  const { shot } = frame;
  // Saves the record's text as it came, without parsing it or writing it anew.
  const download = () => {
    const address = URL.createObjectURL(new Blob([record], { type: "application/json" }));
    saveFile(address, `tank-replay-${frame.gdd.code}.json`);
    // The address holds the blob in memory until it is revoked. Revoking waits a second, so that
    // the browser can still read it when the download starts.
    setTimeout(() => URL.revokeObjectURL(address), 1000);
  };
  return (
    <>
      <p role="status">
        {t(
          `HP·지형·턴 상태 일치 · ${inputs}개 입력 검증 완료`,
          `Health, ground and turns agree · ${countOf(inputs, "input")} verified`,
        )}
      </p>
      <div className="tank-replay-field">
        {frame.status === "lobby" ? (
          <p>{t("대기실 준비")}</p>
        ) : (
          <BattlefieldBoard
            game={frame}
            accountId={accountId}
            angle={shot?.angle ?? 30}
            power={shot?.power ?? 50}
            direction={shot?.direction ?? 1}
            now={shot?.startedAt ?? frame.readyAt}
            onAim={ignoreAim}
          />
        )}
      </div>
      <div className="tank-replay-controls">
        <label>
          {t("재생 순서")}
          <input
            type="range"
            aria-label={t("리플레이 순서")}
            min="0"
            max={last}
            value={index}
            onChange={(event) => setIndex(event.target.valueAsNumber)}
          />
          <span>
            {index + 1}/{frames.length}
          </span>
        </label>
        <Button disabled={index <= 0} onClick={() => setIndex(index - 1)}>
          {t("이전")}
        </Button>
        <Button disabled={index >= last} onClick={() => setIndex(index + 1)}>
          {t("다음")}
        </Button>
        <Button icon="download" onClick={download}>
          {t("서명 기록 다운로드")}
        </Button>
      </div>
    </>
  );
}
