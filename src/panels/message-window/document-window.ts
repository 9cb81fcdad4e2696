/*
 * Opens a Document Picture-in-Picture window, prepares its empty document and puts a single card
 * button into it. The caller gets a handle whose `update` redraws the card and also replaces the
 * message that a click opens, so the two stay in step. The card is attached only after the wait
 * for the stylesheet, which keeps it from showing up unstyled.
 */
import type { Translate } from "../../language/translate";
import { describeCard } from "./card-texts";
import stylesheetUrl from "./message-pip.css?url";
import type { MessagePipItem, MessagePipWindow } from "./state";

/**
 * Half of the 480 by 104 at which the canvas card is drawn, so both cards have the same
 * proportions.
 */
const size = { width: 240, height: 52 };

/** Opens a window with a card that leads to its message. */
export async function openDocumentPipWindow(
  serviceName: string,
  activate: (target: string, organizationId: string) => void,
  t: Translate,
): Promise<MessagePipWindow> {
  if (!("documentPictureInPicture" in globalThis)) {
    throw new Error("Document Picture-in-Picture is unavailable");
  }
  // The browser may refuse, for instance without a recent press. There is no window to close then,
  // so this stays outside the `try` below.
  const window = await documentPictureInPicture.requestWindow({
    ...size,
    preferInitialWindowPlacement: true,
  });
  // The listener must be there before the stylesheet is awaited: a window closed during that wait
  // would otherwise leave this promise pending for good.
  const closed = new Promise<void>((resolve) =>
    window.addEventListener("pagehide", () => resolve(), { once: true }),
  );
  const page = window.document;
  page.title = `${serviceName} ${t("알림")}`;
  const { lang, dataset } = document.documentElement;
  page.documentElement.lang = lang;
  // Styles that depend on data attributes of the root element would not match in the new document
  // without this. It is copied once, so later changes on the page do not follow.
  Object.assign(page.documentElement.dataset, dataset);
  try {
    // Nothing loads any more in a window that the person has closed already.
    await Promise.race([loadStylesheet(page), closed]);
  } catch (error) {
    // The caller gets no handle when this fails, so nobody else could close the empty window.
    window.close();
    throw error;
  }

  const card = createCard(page, serviceName, t);
  let shown: MessagePipItem | undefined;
  card.button.addEventListener("click", () => {
    if (shown === undefined) return;
    activate(shown.target, shown.organizationId);
    // The local `window` is the small one, but a bare `focus` still belongs to the main page,
    // which is where the message opens.
    focus();
  });
  page.body.replaceChildren(card.button);
  return {
    closed,
    close: () => window.close(),
    update(item) {
      shown = item;
      card.show(item);
    },
  };
}

function loadStylesheet(page: Document): Promise<void> {
  const link = page.createElement("link");
  link.rel = "stylesheet";
  // Made absolute against the main page, so that it does not depend on the base address of the
  // small window's document.
  link.href = new URL(stylesheetUrl, document.baseURI).href;
  return new Promise((resolve, reject) => {
    link.addEventListener("load", () => resolve(), { once: true });
    link.addEventListener("error", () => reject(new Error("PiP stylesheet failed to load")), { once: true });
    // Attaching the link starts the load, so both listeners are in place before it.
    page.head.append(link);
  });
}

function createCard(page: Document, serviceName: string, t: Translate) {
  const create = <Name extends keyof HTMLElementTagNameMap>(
    name: Name,
    className: string,
    ...children: Element[]
  ): HTMLElementTagNameMap[Name] => {
    const element = page.createElement(name);
    element.className = className;
    element.append(...children);
    return element;
  };
  const initial = create("span", "pip-avatar-initial");
  const image = create("img", "pip-avatar-image");
  const sender = create("strong", "pip-sender");
  const conversation = create("span", "pip-conversation");
  const time = create("time", "pip-time");
  const preview = create("span", "pip-preview");
  const action = create("span", "pip-action");
  const button = create(
    "button",
    "pip-card",
    create(
      "span",
      "pip-content",
      create("span", "pip-avatar", initial, image),
      create("span", "pip-copy", create("span", "pip-meta", sender, conversation, time), preview),
      action,
    ),
  );
  button.type = "button";
  image.alt = "";
  image.addEventListener("load", () => image.classList.add("visible"));
  image.addEventListener("error", () => image.classList.remove("visible"));
  action.textContent = "›";

  function show(item: MessagePipItem | undefined): void {
    const texts = describeCard(serviceName, item, t);
    button.dataset.priority = item?.priority ?? "standard";
    button.disabled = item === undefined;
    action.hidden = item === undefined;
    initial.textContent = texts.initial;
    sender.textContent = texts.sender;
    conversation.textContent = item?.title ? `· ${item.title}` : "";
    time.textContent = item?.time ?? "";
    preview.textContent = texts.preview;
    // Taken away for each message, so that the last author's picture does not stay marked as
    // visible while the next one loads or when it fails.
    image.classList.remove("visible");
    if (item?.authorId === undefined) image.removeAttribute("src");
    else image.src = `/api/v1/users/${encodeURIComponent(item.authorId)}/avatar?size=small`;

    const parts = item && [texts.sender, item.title, item.time];
    // Sender "Mina", title "Design", time "09:30" and preview "Hi" give the tooltip "Mina · Design
    // · 09:30" with "Hi" below it, and the label "Mina, Design, 09:30, Hi".
    button.title = parts ? `${parts.join(" · ")}\n${texts.preview}` : serviceName;
    button.ariaLabel = parts ? [...parts, texts.preview].join(", ") : `${serviceName} ${t("알림 대기")}`;
  }

  show(undefined);
  return { button, show };
}
