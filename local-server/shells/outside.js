// What a native shell shows outside of the page is drawn on top of it, on yellow. This comes before the shell's script.
// A press on the stand-in's name acts, if there is anything to do.
window.drawOutside = (name, act) => {
  function draw(tag, style, text = "") {
    const element = document.createElement(tag);
    element.style.cssText = `font: 13px/1.5 var(--font, sans-serif); color: #3a2c00; ${style}`;
    element.textContent = text;
    return element;
  }

  /** Says on every page that the shell is none. */
  const label = draw(
    "button",
    "position: fixed; bottom: 1px; left: 50%; z-index: 2147483647; min-height: 0; padding: 0 8px; border: 0; border-radius: 7px; background: #ffe08a; font-size: 10px; line-height: 14px; translate: -50%; max-width: 90vw; overflow: hidden; text-overflow: ellipsis; white-space: nowrap",
    name,
  );
  function say(text, onPress) {
    label.textContent = text;
    label.onclick = onPress;
    label.inert = onPress === undefined;
  }
  say(name, act);
  addEventListener("DOMContentLoaded", () => document.body.append(label));
  let labelTimer;
  /** Shows for a moment what the shell does; a press may answer that. */
  function tell(deed, onPress = act) {
    say(`${name} · ${deed}`, onPress);
    clearTimeout(labelTimer);
    labelTimer = setTimeout(() => say(name, act), 4000);
  }

  /** Offers deeds by their names; one of them, or a press beside the menu, closes it. */
  function showMenu(place, title, deeds) {
    const menu = draw(
      "div",
      `position: fixed; ${place}; margin: 0; padding: 8px 12px; border: 0; border-radius: 10px; background: #ffe08a`,
      title,
    );
    menu.popover = "auto";
    for (const [text, act] of Object.entries(deeds)) {
      const button = draw("button", "display: block; width: 100%; padding: 6px 0; text-align: start", text);
      button.onclick = () => {
        menu.remove();
        act();
      };
      menu.append(button);
    }
    menu.addEventListener("toggle", ({ newState }) => newState === "closed" && menu.remove());
    document.body.append(menu);
    menu.showPopover();
  }
  return { draw, tell, showMenu };
};
