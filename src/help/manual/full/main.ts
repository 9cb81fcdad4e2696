/*
 * Runs the page of the full manual: a searchable list of topics beside the guide of one of them.
 * Loading fills the topics, picks the one named in the address or else the first, builds the list
 * once and shows the guide. List, picker, buttons for previous and next, related topics and
 * changes of the address then all go through goTo, which leaves it to show to update the current
 * topic, the guide, the markings and the address. The topics and the current one are the shared
 * state, and the current one must be set before anything that marks it is drawn.
 */
import "../../../ui/base.css";
import "../manual.css";
import "./full-manual.css";
import { isMotionReduced } from "../../../ui/appearance";
import { leadBack } from "../../return-path";
import { getElement, make } from "../elements";
import { followSearchField, normalize } from "../search-field";
import { loadTopics, pictureOf, type Topic } from "../topics";
import { describeTopic } from "./guide";

/** From here down the list of topics shows only what is searched for; the picker stands in its place. */
const isNarrow = matchMedia("(max-width: 899px)");

const article = getElement("guide-article");
const picker = getElement("guide-picker", HTMLSelectElement);
const picture = getElement("guide-screen-image", HTMLImageElement);
const previous = getElement("guide-previous", HTMLButtonElement);
const next = getElement("guide-next", HTMLButtonElement);
const navigation = getElement("catalog-nav");

/**
 * Stays empty until the catalogue has arrived, and for good if loading fails; lookups then find
 * nothing and goTo does nothing.
 */
let topics: readonly Topic[] = [];
let current: Topic | undefined;

/**
 * Compares as text, so #topic-012 finds no topic although #topic-12 does.
 */
const findTopic = (number: string | undefined) => topics.find((topic) => String(topic.number) === number);
const findRequested = () => findTopic(/^#topic-(\d+)$/.exec(location.hash)?.[1]);
/**
 * Looks for the topic that has the current one a step behind it. At either end there is none, and
 * the result is undefined.
 */
const findNeighbour = (step: 1 | -1) => topics.find((_, index) => topics[index - step] === current);

function makeTopicButton(topic: Topic, ...content: (string | Node)[]): HTMLButtonElement {
  const button = make("button", ...content);
  button.addEventListener("click", () => {
    // Clearing the search puts the whole list back before the chosen topic is shown.
    if (isNarrow.matches) clearSearch();
    goTo(topic);
  });
  return button;
}

/**
 * Appends without emptying first, so it may run only once. The current topic must be known by
 * then, as its group is the one that starts open.
 */
function renderNavigation(): void {
  for (const section of new Set(topics.map((topic) => topic.section))) {
    const members = topics.filter((topic) => topic.section === section);
    const group = make("details", make("summary", section, make("span", String(members.length))));
    group.className = "guide-nav-group";
    group.open = members.some((topic) => topic === current);
    for (const topic of members) {
      const { number, title, summary } = topic;
      const button = makeTopicButton(topic, make("span", String(number)), title);
      button.dataset.topic = String(number);
      // Normalized just as the query is, or differences in case and spacing would prevent matches.
      // With the section's name included, searching for that finds all of its topics.
      button.dataset.search = normalize([number, title, summary, section].join(" "));
      group.append(button);
    }
    navigation.append(group);
  }
  picker.append(...topics.map(({ number, title }) => new Option(`${number}. ${title}`, String(number))));
}

function filter(query: string): void {
  navigation.classList.toggle("searched", query !== "");
  let found = 0;
  for (const group of navigation.querySelectorAll<HTMLDetailsElement>(".guide-nav-group")) {
    const buttons = [...group.querySelectorAll("button")];
    // Every text includes the empty query, so clearing the field shows all buttons again.
    for (const button of buttons) button.hidden = !button.dataset.search?.includes(query);
    const shown = buttons.filter((button) => !button.hidden).length;
    found += shown;
    group.hidden = shown === 0;
    // Groups are opened for their matches but not closed afterwards; an empty query leaves them as
    // they are.
    if (shown > 0 && query !== "") group.open = true;
  }
  // Without topics the notice stays hidden, since finding nothing would then say nothing about the
  // query.
  getElement("catalog-empty").hidden = found > 0 || topics.length === 0;
}

function renderGuide(topic: Topic): void {
  const { number, title, summary, section, screen } = topic;
  const guide = describeTopic(topic);
  const texts = {
    "guide-section": section,
    "guide-number": `기능 ${number} · ${section}`,
    "guide-title": title,
    "guide-summary": summary,
    "guide-purpose": guide.purpose,
    "guide-path": guide.path,
    "guide-result": guide.result,
    "guide-permission": guide.permission,
    "guide-trouble": guide.trouble,
    "guide-screen-caption": `‘${title}’ 메뉴의 실제 위치와 화면 구성입니다.`,
  };
  for (const [id, text] of Object.entries(texts)) getElement(id).textContent = text;

  getElement("guide-tags").replaceChildren(
    ...[guide.audience, guide.platforms].map((text) => make("li", text)),
  );
  getElement("guide-steps").replaceChildren(
    ...guide.steps.map((step, position) => make("li", make("span", String(position + 1)), make("p", step))),
  );
  // Up to three others of the section, in catalogue order: in a section of topics 1 to 10, topic 2
  // gets 1, 3 and 4.
  getElement("guide-related").replaceChildren(
    ...topics
      .filter((other) => other.section === section && other !== topic)
      .slice(0, 3)
      .map((other) => makeTopicButton(other, `${other.number}. ${other.title}`)),
  );
  // The property reads back as an absolute address, which the link then takes over.
  picture.src = pictureOf(screen);
  // On its own a phone can enlarge it.
  getElement("guide-screen-link", HTMLAnchorElement).href = picture.src;
  picture.alt = `${title} 기능이 표시된 실제 Pellora 화면`;
}

/** Marks the topic wherever one gets from it to others. */
function renderPosition({ number }: Topic): void {
  // findNeighbour goes by the current topic and not by the argument, so show has to set that
  // first.
  previous.disabled = findNeighbour(-1) === undefined;
  next.disabled = findNeighbour(1) === undefined;
  picker.value = String(number);
  for (const button of navigation.querySelectorAll("button")) {
    const isCurrent = button.dataset.topic === String(number);
    button.classList.toggle("active", isCurrent);
    if (isCurrent) button.ariaCurrent = "page";
    else button.removeAttribute("aria-current");
  }
}

function show(topic: Topic): void {
  current = topic;
  renderGuide(topic);
  renderPosition(topic);
  // Replacing the entry keeps the browser's history from growing with each topic, and it fires no
  // hashchange that would lead back here.
  history.replaceState(null, "", `#topic-${topic.number}`);
  document.title = `${topic.title} · Pellora 사용 설명서`;
}

/** Shows a topic from its beginning, for the keyboard, too. */
function goTo(topic: Topic | undefined): void {
  if (topic === undefined) return;
  show(topic);
  // Focusing would otherwise jump to the article at once and spoil the smooth scroll that follows.
  article.focus({ preventScroll: true });
  scrollTo({ top: 0, behavior: isMotionReduced() ? "auto" : "smooth" });
}

async function load(): Promise<void> {
  try {
    topics = await loadTopics();
  } catch (error) {
    getElement("guide-title").textContent = "설명서를 불러오지 못했습니다.";
    getElement("guide-summary").textContent = error instanceof Error ? error.message : "";
    return;
  }
  getElement("catalog-total").textContent = String(topics.length);
  // An address that names no known topic opens the first. The page then uses show and not goTo, so
  // that opening it moves neither focus nor scroll position.
  current = findRequested() ?? topics[0];
  renderNavigation();
  if (current) show(current);
  article.classList.add("loaded");
}

leadBack();
const clearSearch = followSearchField(getElement("catalog-search", HTMLInputElement), filter);
previous.addEventListener("click", () => goTo(findNeighbour(-1)));
next.addEventListener("click", () => goTo(findNeighbour(1)));
picker.addEventListener("change", () => goTo(findTopic(picker.value)));
addEventListener("hashchange", () => {
  const requested = findRequested();
  // An address without a known topic gives undefined, which goTo ignores, so the guide on show
  // stays.
  if (requested !== current) goTo(requested);
});
void load();
