import { createRoot } from "react-dom/client";
import { ScreenTourPlayer } from "../../tour/ScreenTourPlayer";
import { loadTopics, pictureOf, type Topic } from "../topics";
import { findFirstFrame, framesPerScene, framesPerSecond, scenes } from "./scenes";
import { TourScene } from "./TourScene";

/** The words above the picture of one topic. The page itself has those for the tour. */
const pictureHeading = {
  ".eyebrow": "ACTUAL SCREEN GUIDE",
  h2: "실제 화면으로 확인하기",
  "p:not(.eyebrow)": "정지 화면에서 메뉴 위치와 표시 결과를 바로 확인하세요.",
  span: "정지 화면",
};

function makeRoomForPicture(place: HTMLElement): void {
  place.dataset.presentation = "static";
  place.ariaLabel = "Pellora 기능별 실제 화면 안내";
  for (const [selector, word] of Object.entries(pictureHeading)) {
    const element = document.querySelector(`.manual-tour-heading > ${selector}`);
    if (element) element.textContent = word;
  }
}

/** The topic that a link asks for; the tour stands in for one that there is none of. */
async function findTopic(number: string | null): Promise<Topic | undefined> {
  if (number === null) return undefined;
  const topics = await loadTopics().catch(() => []);
  return topics.find((topic) => topic.number === Number(number));
}

/** Shows the tour through the client, or the picture of the topic that the address names. */
export async function showTour(): Promise<void> {
  const place = document.getElementById("quick-start-tour");
  if (!place) return;
  const query = new URLSearchParams(location.search);
  const topic = await findTopic(query.get("topic"));
  if (topic) makeRoomForPicture(place);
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
