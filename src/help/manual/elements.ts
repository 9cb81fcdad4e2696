/** The element of the page that bears this id. */
export function getElement<Kind extends HTMLElement = HTMLElement>(id: string, kind?: new () => Kind): Kind;
export function getElement(id: string, kind: new () => HTMLElement = HTMLElement): HTMLElement {
  const element = document.getElementById(id);
  if (!(element instanceof kind)) throw new Error(`The page lacks "${id}"`);
  return element;
}

/** A new element with what stands in it. */
export function make<Name extends keyof HTMLElementTagNameMap>(
  name: Name,
  ...content: (string | Node)[]
): HTMLElementTagNameMap[Name] {
  const element = document.createElement(name);
  element.append(...content);
  return element;
}
