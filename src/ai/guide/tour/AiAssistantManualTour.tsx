/*
 * Plays the tour as a looping film and keeps the text around it in step. The player reports its
 * frame through `onFrame`, `findChapter` turns that into an index, and the pressed button and the
 * caption below follow from it. A click on a chapter button only moves the player; the highlight
 * catches up with the next reported frame.
 */
import "./AiAssistantManualTour.css";
import { useRef, useState } from "react";
import { ScreenTourPlayer, type TourHandle } from "../../../help/tour/ScreenTourPlayer";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { AiTourScene } from "./AiTourScene";
import { aiTourChapters } from "./chapters";
import { chapterFrames, findChapter } from "./scene";

/** A film of the assistant at work, with a button for each of its chapters. */
export function AiAssistantManualTour() {
  const t = useTranslate();
  const language = useLanguage();
  const player = useRef<TourHandle>(null);
  // Set from the frame alone. React bails out of an update to an equal number, so frames within
  // one chapter leave the captions as they are.
  const [chapter, setChapter] = useState(0);
  const shown = aiTourChapters[chapter];
  return (
    <div className="ai-tour-frame">
      <ScreenTourPlayer
        ref={player}
        component={AiTourScene}
        durationInFrames={chapterFrames * aiTourChapters.length}
        compositionWidth={1920}
        compositionHeight={1600}
        fps={30}
        autoPlay
        loop
        language={language}
        onFrame={(frame) => setChapter(findChapter(frame))}
      />
      <fieldset className="ai-tour-chapters">
        <legend className="visually-hidden">{t("실습 단계", "Tour chapters")}</legend>
        {aiTourChapters.map(({ label }, index) => (
          <Button
            key={label[1]}
            small
            aria-pressed={index === chapter}
            onClick={() => {
              // The third button has index 2 and seeks to 2 * 420 = 840, the first frame that
              // `findChapter` counts as chapter 2.
              player.current?.seekTo(index * chapterFrames);
              player.current?.play();
            }}
          >
            {index + 1} {t(...label)}
          </Button>
        ))}
      </fieldset>
      <p aria-live="polite">
        <strong>{shown && t(...shown.label)}</strong> {shown && t(...shown.caption)}
      </p>
    </div>
  );
}
