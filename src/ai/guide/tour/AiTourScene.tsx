/*
 * Draws the tour for one frame number and keeps no state of its own. `describeScene` turns the
 * frame into positions, opacities and indices; the chapter's texts come from `aiTourChapters`. The
 * transform on the outer layer moves the whole workspace as a camera would, while the callout and
 * the guide card lie outside that layer and keep their size. The panel gets only chapter, step and
 * scope, so it can skip the frames in which none of them changes.
 */
import "./AiTourScene.css";
import { useTranslate } from "../../../language/useTranslate";
import { BrandMark } from "../../../ui/BrandMark";
import { Icon } from "../../../ui/Icon";
import { AiTourConversation } from "./AiTourConversation";
import { AiTourPanel } from "./AiTourPanel";
import { aiTourChapters } from "./chapters";
import { describeScene } from "./scene";

/** One frame of the tour: a small workspace, the camera above it, and what there is to say. */
export function AiTourScene({ frame }: { frame: number }) {
  const t = useTranslate();
  // The panel's offset drives two styles. At frame 0 it is 370, which puts the panel 370 px to the
  // right and leaves the conversation a margin of 0; once it has come down to 0, the margin is
  // 370. The two add up to 370 in between as well, so the conversation's edge follows the panel's.
  const scene = describeScene(frame);
  const { chapter, step, camera } = scene;
  const content = aiTourChapters[chapter];
  // `step` is held between 0 and 2 even outside the guide card's time, so there is a text to find
  // in those frames, too; `hasGuideCard` decides whether it is shown.
  const guide = content?.steps[step];
  return (
    <div className="ai-tour">
      <div style={{ transform: `translate(${camera.x}px, ${camera.y}px) scale(${camera.scale})` }}>
        <div className="ai-tour-window">
          <TopBar buttonOpacity={scene.buttonOpacity} />
          {sidebar}
          {/* It gives way to the panel. */}
          <div className="ai-tour-conversation-place" style={{ marginRight: 370 - scene.panelX }}>
            {conversation}
          </div>
          <div className="ai-tour-panel-place" style={{ transform: `translateX(${scene.panelX}px)` }}>
            <AiTourPanel
              // Its settings begin anew with every step.
              key={`${chapter} ${step}`}
              chapter={chapter}
              step={step}
              scope={scene.scope}
            />
          </div>
        </div>
      </div>
      <div className="ai-tour-callout" style={{ opacity: scene.calloutOpacity }}>
        <span className="ai-tour-number">{chapter + 1}</span>
        <div>
          <strong>{content && t(...content.label)}</strong>
          <p>{content && t(...content.caption)}</p>
        </div>
      </div>
      {scene.hasGuideCard && (
        <div
          className="ai-tour-guide"
          style={{ opacity: scene.guideCardOpacity, transform: `translateY(${scene.guideCardY}px)` }}
        >
          <small>{content && t(...content.label)}</small>
          <strong>{guide && t(...guide.title)}</strong>
          <p>{guide && t(...guide.text)}</p>
          <div className="ai-tour-progress">
            <span style={{ width: `${((step + 1) / 3) * 100}%` }} />
          </div>
          <small>{step + 1} / 3</small>
        </div>
      )}
    </div>
  );
}

/**
 * In the first chapter the opacity swings between 0.45 and 1, in the others it stays at 1.
 */
function TopBar({ buttonOpacity }: { buttonOpacity: number }) {
  const t = useTranslate();
  return (
    <header className="ai-tour-bar">
      <BrandMark letters="P" />
      <strong>Pellora</strong>
      <span className="ai-tour-search">
        <Icon name="search" size={14} />
        {t("검색")}
      </span>
      <span className="ai-tour-button" style={{ opacity: buttonOpacity }}>
        <Icon name="sparkles" size={14} />
        AI
      </span>
    </header>
  );
}

function Sidebar() {
  const t = useTranslate();
  return (
    <nav className="ai-tour-sidebar">
      <strong>{t("제품팀", "Product")}</strong>
      <small>{t("채널")}</small>
      <p aria-current="true"># {t("출시 준비", "Launch")}</p>
      <p># {t("디자인", "Design")}</p>
      <small>{t("다이렉트 메시지")}</small>
      <p>{t("김하늘", "Haneul Kim")}</p>
      <p>{t("이도윤", "Doyun Lee")}</p>
    </nav>
  );
}

// Drawn once: thirty frames a second leave no time for what never changes.
const conversation = <AiTourConversation />;
/**
 * React meets the same element object in each frame and skips its subtree, unless a state or
 * context used inside changes. An element that needs a value of the frame can't be kept here.
 */
const sidebar = <Sidebar />;
