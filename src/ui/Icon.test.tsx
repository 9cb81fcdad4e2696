/*
 * Checks by its static markup what `Icon` draws for names outside its table.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { expect, test } from "vitest";
import { Icon } from "./Icon";

test("a name that data brought and no glyph has draws an empty box", () => {
  // `JSON.parse` yields `any`, so these names pass as `IconName`; "constructor" is inherited by
  // plain objects.
  const names = JSON.parse('["constructor", "unknown"]');
  for (const name of names) {
    const markup = renderToStaticMarkup(<Icon name={name} className="" />);
    expect(markup).toMatch(/^<svg class="icon" width="18" height="18" [^>]*><\/svg>$/);
  }
});
