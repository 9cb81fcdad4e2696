import "../../../ui/base.css";
import "../manual.css";
import "./quick-start.css";
import "./chapters.css";
import "./product-shot.css";
import "./tour.css";
import { leadBack } from "../../return-path";
import { getElement } from "../elements";
import { followSearchField, normalize } from "../search-field";
import { showTour } from "./show-tour";

const chapters = [...document.querySelectorAll<HTMLElement>(".chapter")];
const links = [...document.querySelectorAll<HTMLAnchorElement>(".manual-nav > a")];
const field = getElement("manual-search", HTMLInputElement);

function filter(query: string): void {
  for (const chapter of chapters) chapter.hidden = !normalize(chapter.textContent).includes(query);
  const found = chapters.filter((chapter) => !chapter.hidden);
  const notice = getElement("empty-search");
  notice.classList.toggle("visible", found.length === 0);
  field.ariaLabel = `매뉴얼 검색 · ${found.length}개 결과`;
  // The tour stands before the chapters and would leave no room for them.
  if (query !== "") (found[0] ?? notice).scrollIntoView();
}

/** Marks the chapter that is being read: the one in a band a little above the middle. */
function followReader(): void {
  const reading = new IntersectionObserver(
    (changes) => {
      const chapter = changes.find((change) => change.isIntersecting)?.target;
      if (!chapter) return;
      for (const link of links) link.classList.toggle("active", link.hash === `#${chapter.id}`);
    },
    { rootMargin: "-25% 0px -65%" },
  );
  for (const chapter of chapters) reading.observe(chapter);
}

leadBack();
followSearchField(field, filter);
followReader();
void showTour();
