import { createRoot } from "react-dom/client";
import { ScreenTourPlayer } from "../../tour/ScreenTourPlayer";
import { loadTopics, pictureOf, type Topic } from "../topics";
import { findFirstFrame, framesPerScene, framesPerSecond, scenes } from "./scenes";
import { TourScene } from "./TourScene";

/** What the tour's place shows, and the words above it. */
const presentations = {
  static: {
    label: "Pellora 기능별 실제 화면 안내",
    eyebrow: "ACTUAL SCREEN GUIDE",
    heading: "실제 화면으로 확인하기",
    text: "정지 화면에서 메뉴 위치와 표시 결과를 바로 확인하세요.",
    badge: "정지 화면",
  },
  tour: {
    label: "Pellora 빠른 시작 화면 시연",
    eyebrow: "SCREEN TOUR",
    heading: "실제 화면 흐름으로 먼저 익히기",
    text: "각 장면에서 안내가 가리키는 위치와 결과를 확인하세요. 재생·일시정지와 진행 위치를 직접 조절할 수 있습니다.",
    badge: "약 60초",
  },
};

function present(place: HTMLElement, name: keyof typeof presentations): void {
  const { label, eyebrow, heading, text, badge } = presentations[name];
  place.dataset.presentation = name;
  place.ariaLabel = label;
  const words = { ".eyebrow": eyebrow, h2: heading, "p:not(.eyebrow)": text, span: badge };
  for (const [selector, word] of Object.entries(words)) {
    const element = document.querySelector(`.manual-tour-heading > ${selector}`);
    if (element) element.textContent = word;
  }
}

/** The topic that a link asks for; the tour stands in for one that there is none of. */
async function findTopic(number: number): Promise<Topic | undefined> {
  if (!Number.isInteger(number) || number < 1 || number > 170) return undefined;
  const topics = await loadTopics().catch(() => []);
  return topics.find((topic) => topic.number === number);
}

/** Shows the tour through the client, or the picture of the topic that the address names. */
export async function showTour(): Promise<void> {
  const place = document.getElementById("quick-start-tour");
  if (!place) return;
  const query = new URLSearchParams(location.search);
  const topic = await findTopic(Number(query.get("topic")));
  present(place, topic ? "static" : "tour");
  createRoot(place).render(
    topic ? (
      <figure className="manual-actual-screen" data-manual-topic={topic.number}>
        <img src={pictureOf(topic.screen)} alt={`${topic.title} 기능이 표시된 실제 Pellora 화면`} />
      </figure>
    ) : (
      <ScreenTourPlayer
        className="manual-screen-tour"
        component={TourScene}
        durationInFrames={scenes.length * framesPerScene}
        compositionWidth={1920}
        compositionHeight={1080}
        fps={framesPerSecond}
        initialFrame={findFirstFrame(query.get("scene"))}
      />
    ),
  );
  if (location.hash !== "#quick-start-tour") return;
  requestAnimationFrame(() => place.closest(".manual-tour")?.scrollIntoView());
}
