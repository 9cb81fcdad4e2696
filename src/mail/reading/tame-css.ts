/** More than any newsletter has: each rule is held against every element. */
const mostRules = 1000;

/**
 * A frame is as high as its mail, so a mail must not be as high as its frame: the two would drive each other on. What
 * is measured by the height of the window gets that of a usual one.
 */
const heightUnits = /(?<![\d.])([\d.]+)(?:[dls]?v(?:h|b|min|max)|cq(?:h|b|min|max))\b/gi;
const pixelsPerPercent = 6;

/** These take browsers seconds. Most mail programs do not know them, so no newsletter needs them. */
const costlySelector = /:[\w-]+\(/;
const costlyProperty = /(?<![\w-])(?:column-count|column-width|columns):/gi;

function tame(css: string): string {
  return css
    .replace(heightUnits, (_, count) => `${count * pixelsPerPercent}px`)
    .replace(costlyProperty, "--no-$&");
}

/** The rules as the browser writes them, as far as there is room. */
function listRules(rules: CSSRuleList, room: { rules: number }): string[] {
  const listed: string[] = [];
  for (const rule of rules) {
    if (room.rules-- <= 0) break;
    const { cssText } = rule;
    if (rule instanceof CSSStyleRule) {
      const { selectorText, style } = rule;
      if (!costlySelector.test(selectorText)) listed.push(`${selectorText} { ${style.cssText} }`);
    } else if (rule instanceof CSSConditionRule) {
      listed.push(cssText.slice(0, cssText.indexOf("{") + 1), ...listRules(rule.cssRules, room), "}");
    } else if (!(rule instanceof CSSGroupingRule)) listed.push(cssText);
  }
  return listed;
}

/** A mail's own style sheet without what would hold up the page. */
export function tameStyleSheet(css: string): string {
  const sheet = new CSSStyleSheet();
  sheet.replaceSync(css);
  return tame(listRules(sheet.cssRules, { rules: mostRules }).join("\n"));
}

const mayBeCostly = /\\|v(?:h|b|min|max)|cq|column/i;

/** The same for what stands at an element itself. */
export function tameStyle(element: HTMLElement): void {
  const written = element.getAttribute("style");
  if (written && mayBeCostly.test(written)) element.setAttribute("style", tame(element.style.cssText));
}
