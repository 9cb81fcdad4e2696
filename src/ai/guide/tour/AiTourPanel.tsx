import "./AiTourPanel.css";
import { memo, useLayoutEffect, useRef, useState } from "react";
import type { AssistantScope } from "../../../contracts/ai/assistant";
import { useCore, WorkspaceContext } from "../../../core/context";
import { AssistantViews } from "../../panel/AssistantPanel";
import { chosenScope } from "../../scope";
import { aiTourChapters } from "./chapters";
import { createTourCore } from "./tour-core";

interface AiTourPanelProps {
  chapter: number;
  step: number;
  /** It changes while the reader watches. */
  scope: AssistantScope;
}

/** The assistant's real panel as a chapter needs it, with the control that a step is about in a frame. */
export const AiTourPanel = memo(function AiTourPanel({ chapter, step, scope }: AiTourPanelProps) {
  const core = useCore();
  const panel = useRef<HTMLDivElement>(null);
  const [shown] = useState(() => createTourCore(core, chapter, step));
  useLayoutEffect(() => chosenScope.patch(shown, { scope }), [shown, scope]);
  useLayoutEffect(() => {
    const focus = aiTourChapters[chapter]?.steps[step]?.focus;
    const target = focus && panel.current?.querySelector(focus);
    if (!target) return;
    target.classList.add("ai-tour-focus-target");
    showWithin(target, panel.current);
    return () => target.classList.remove("ai-tour-focus-target");
  }, [chapter, step]);
  return (
    <div ref={panel} className="ai-tour-panel">
      <WorkspaceContext value={shown}>
        <AssistantViews />
      </WorkspaceContext>
    </div>
  );
});

/** Scrolls the panel's own parts alone: `scrollIntoView` would move the guide around the tour, too. */
function showWithin(target: Element, panel: Element | null): void {
  for (let box = target.parentElement; box && box !== panel; box = box.parentElement) {
    if (box.scrollHeight <= box.clientHeight) continue;
    const area = box.getBoundingClientRect();
    // On the screen everything is as large as the player makes it.
    const size = area.height / box.offsetHeight || 1;
    box.scrollTop += (target.getBoundingClientRect().top - area.top) / size - margin;
  }
}

const margin = 12;
