import "./FoldingText.css";
import { createContext, type ReactNode, use, useEffect, useId, useRef, useState } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Nearness } from "../../ui/nearness";
import { FoldedAway } from "../markdown/element-budget";

/** True for a message to which a search or a link has led: nothing of it is folded away. */
export const WholeText = createContext(false);

/** How much of a text shows when it is folded; the stylesheet knows it for each screen. */
function readFoldedHeight(frame: Element): number {
  return Number.parseFloat(getComputedStyle(frame).getPropertyValue("--message-collapse-height"));
}

/** Folds a long text away until its reader wants the rest. */
export function FoldingText({ children }: { children: ReactNode }) {
  const t = useTranslate();
  const isWhole = use(WholeText);
  const contentId = useId();
  const isNear = use(Nearness);
  const content = useRef<HTMLDivElement>(null);
  const [isLong, setLong] = useState(false);
  const [isExpanded, setExpanded] = useState(isWhole);
  if (isWhole && !isExpanded) setExpanded(true);

  useEffect(() => {
    const element = content.current;
    const frame = element?.parentElement;
    if (!isNear || !element || !frame) return;
    // Reading the height at once would lay out every message of the conversation, on screen or not.
    const sizes = new ResizeObserver(() => setLong(element.offsetHeight > readFoldedHeight(frame) + 1));
    sizes.observe(element);
    return () => sizes.disconnect();
  }, [isNear]);

  return (
    <div className="folding-text">
      <div
        className="folding-text-frame"
        data-state={isExpanded ? "whole" : isLong ? "folded" : undefined}
        // The keyboard or a search in the page has reached a line below the fold.
        onScroll={() => setExpanded(true)}
      >
        <div ref={content} id={contentId}>
          <FoldedAway value={!isExpanded}>{children}</FoldedAway>
        </div>
      </div>
      {isLong && !isWhole && (
        <Button
          kind="quiet"
          small
          icon={isExpanded ? "chevron-up" : "chevron-down"}
          aria-expanded={isExpanded}
          aria-controls={contentId}
          onClick={() => setExpanded(!isExpanded)}
        >
          {t(isExpanded ? "접기" : "펼쳐보기")}
        </Button>
      )}
    </div>
  );
}
