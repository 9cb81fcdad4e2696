/*
 * Renders messages to static HTML and compares the result with exact strings. One helper returns
 * the markup without its wrapper; a second builds on it and shortens buttons, spoilers, mentions
 * and links to a bracket notation, which keeps those tables readable. A shared set of properties
 * supplies the people, the group and the channel that can be mentioned. The last group repeats
 * short fragments into long texts and limits the time and the number of elements they may cost.
 */
import type { ComponentProps } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import { beforeAll, describe, expect, test, vi } from "vitest";
import type { GroupMention, UserMention } from "../../contracts/mentions";
import { WorkspaceContext } from "../../core/context";
import { createTestCore } from "../../core/test-core";
import { measureWork } from "../../lib/test-duration";
import { MarkdownMessage } from "./MarkdownMessage";
import { prepareFootnotes } from "./parse-markdown";

// Has to be done before the first drawing: static rendering is one synchronous pass and cannot
// wait for anything. Vitest awaits a promise returned from this hook.
beforeAll(prepareFootnotes);

type Properties = Partial<ComponentProps<typeof MarkdownMessage>>;

function draw(text: string, properties: Properties = {}): string {
  // The pattern is anchored at both ends, so just the outer wrapper goes and the `div` of a table
  // stays. Its `s` flag lets the dot cross the line breaks inside code blocks. The fixed link
  // attributes are taken out so that expected links consist of their address and text.
  return renderToStaticMarkup(<MarkdownMessage text={text} {...properties} />)
    .replace(/^<div class="message-text">(.*)<\/div>$/s, "$1")
    .replaceAll(' target="_blank" rel="noopener noreferrer nofollow ugc"', "");
}

/** The text with every pressable or labelled part in brackets, by its kind. */
function outline(text: string, properties?: Properties): string {
  return draw(text, properties)
    .replace(/<span class="copyable-inline-code">.*?<code>(.*?)<\/code>.*?<\/span><\/span>/gs, "[copy $1]")
    .replace(/<span class="message-spoiler-source".*?><span.*?>(.*?)<\/span><\/span>/gs, "[spoiler $1]")
    .replace(/<(button|span)[^>]*class="message-text-mention"(?: title="(.*?)")?>(.*?)<\/\1>/g, "[$1 $3 $2]")
    .replace(/<a href="(.*?)">(.*?)<\/a>/g, "[link $1 $2]")
    .replaceAll(/<\/?p>/g, "")
    .replaceAll(" ]", "]");
}

/**
 * The colon in the id has to be written as %3A in a mention link, so this person also tests the
 * decoding. The capitals show that a name typed in lower case is drawn as it is spelled here.
 */
const kim: UserMention = {
  user: { id: "user:1", displayName: "김민수", kind: "human" },
  mentionName: "Kim.Minsu",
};
/**
 * Not a human, so the mention stays a plain span even when clicks on mentions are handled.
 */
const bot: UserMention = { user: { id: "b1", displayName: "배포 봇", kind: "bot" }, mentionName: "deploy" };
/**
 * The member count comes back in the title of the mention, as "7 notified members".
 */
const design: GroupMention = {
  id: "5f0a7c3e-8d7b-4a51-9f0e-0d7b9c1f2a3b",
  name: "디자인",
  mentionName: "design",
  notifiedMemberCount: 7,
};
const mentioned: Properties = {
  mentions: [kim, bot],
  groupMentions: [design],
  channelMention: { scope: "channel", mentionNames: ["all"], targetMemberCount: 24 },
  // Its mere presence turns a person's mention from a span into a button.
  onMentionClick: () => {},
};

describe("Markdown", () => {
  // Many rows guard ordinary typing against being read as markup: "20~30명" keeps its tildes while
  // "~하나~" is struck through. Numbered lists keep the numbers as typed: for 1, 3, 4 the second
  // item gets a value of 3, and the third needs none because it follows by itself.
  test.each([
    ["첫 줄  \n둘째 *줄*\n셋째", "<p>첫 줄<br/>둘째 <em>줄</em><br/>셋째</p>"],
    [
      "**강조(설명)**입니다 *27%*로 ~~'셋'~~은 가**\"넷\"**나",
      "<p><strong>강조(설명)</strong>입니다 <em>27%</em>로 <del>&#x27;셋&#x27;</del>은 가<strong>&quot;넷&quot;</strong>나</p>",
    ],
    ["**a(b)**c 2 * 3 * 4 _가_나", "<p>**a(b)**c 2 * 3 * 4 _가_나</p>"],
    ["~하나~ ~~둘~~ ~~~셋~~~", "<p><del>하나</del> <del>둘</del> ~~~셋~~~</p>"],
    ["~10명, 20~30명, 3~4시, 5~6시", "<p>~10명, 20~30명, 3~4시, 5~6시</p>"],
    ["네~! 네~~! ~가~는 나~~다~~", "<p>네~! 네~~! <del>가</del>는 나<del>다</del></p>"],
    ["네~~감사합니다~~ 아니~~내일입니다~~모레요", "<p>네~~감사합니다~~ 아니<del>내일입니다</del>모레요</p>"],
    ["<div>\n상자\n</div>\n\n앞 <b onclick=x>굵게</b>", "<p>상자</p><p>앞 굵게</p>"],
    ["<TODO>\n첫째\n둘째", "<p>&lt;TODO&gt;<br/>첫째<br/>둘째</p>"],
    ["ssh <user>@<host>, a<b and c>d", "<p>ssh &lt;user&gt;@&lt;host&gt;, a&lt;b and c&gt;d</p>"],
    [
      '<!-- 메모 -->\n<item id="1">값</item>',
      "<p>&lt;!-- 메모 --&gt;<br/>&lt;item id=&quot;1&quot;&gt;값&lt;/item&gt;</p>",
    ],
    ["일정\n1. 5.(월) 킥오프\n1. 6.(화) 발표", "<p>일정<br/>1. 5.(월) 킥오프<br/>1. 6.(화) 발표</p>"],
    [
      "2027. 1. 6.\n2027. 2월 일정\n\n1. 1.5배",
      "<p>2027. 1. 6.<br/>2027. 2월 일정</p><ol><li>1.5배</li></ol>",
    ],
    ["안내입니다.\n감사합니다.\n--\n홍길동", "<p>안내입니다.<br/>감사합니다.<br/>--<br/>홍길동</p>"],
    ["안내\n---\n제목\n===\n둘째\n셋째\n===", "<p>안내</p><hr/><h1>제목</h1><p>둘째<br/>셋째<br/>===</p>"],
    ["[장소]: 강남역", "<p>[장소]: 강남역</p>"],
    [
      "[참고]: https://a.test/b\n[참고]: /c",
      '<p>[참고]: <a href="https://a.test/b">https://a.test/b</a><br/>[참고]: /c</p>',
    ],
    ["[표][1]\n\n[1]: /b", '<p><a href="/b">표</a></p>'],
    [
      "[김서연](제품팀) >_<\n>_< 죄송해요 *^^* *_*",
      "<p>[김서연](제품팀) &gt;_&lt;<br/>&gt;_&lt; 죄송해요 *^^* *_*</p>",
    ],
    ["[표][Docs]\n\n[docs]: /b", '<p><a href="/b">표</a></p>'],
    [
      "[회의](14:00) [문의](02-1234-5678) [장소](3층) [A안](B동)",
      "<p>[회의](14:00) [문의](02-1234-5678) [장소](3층) [A안](B동)</p>",
    ],
    ["> 물음\n> 둘째\n답", "<blockquote><p>물음<br/>둘째</p></blockquote><p>답</p>"],
    ["1) 가\n2) 나", '<ol class="message-text-parenthesised"><li>가</li><li>나</li></ol>'],
    [">가<br>나", "<blockquote><p>가나</p></blockquote>"],
    [
      '(*"가"*) *_나_* **_(다)_** (*_*) (*_*) ^_^ ^_^ "*" "*"',
      "<p>(<em>&quot;가&quot;</em>) <em><em>나</em></em> <strong><em>(다)</em></strong> (*_*) (*_*) ^_^ ^_^ &quot;*&quot; &quot;*&quot;</p>",
    ],
    ["<div>\n</div>", "<p>&lt;div&gt;<br/>&lt;/div&gt;</p>"],
    ["#", "<p>#</p>"],
    [">=100, 가격(*별도) 기간(*영업일)", "<p>&gt;=100, 가격(*별도) 기간(*영업일)</p>"],
    ["30*20*15, 가로*세로*높이", "<p>30*20*15, 가로*세로*높이</p>"],
    [
      "김**님, 이**(인사팀), 박**, 최** **김**님 010-****-1234, 010-****-5678 ab***12, cd***34",
      "<p>김**님, 이**(인사팀), 박**, 최** <strong>김</strong>님 010-****-1234, 010-****-5678 ab***12, cd***34</p>",
    ],
    [
      "2**10, 2**20 x**2+y**2 *.* *.* /* 가 */ /* 나 */",
      "<p>2**10, 2**20 x**2+y**2 *.* *.* /* 가 */ /* 나 */</p>",
    ],
    ["_^^ 퇴근합니다_", "<p><em>^^ 퇴근합니다</em></p>"],
    [
      "\\\\nas\\공유\\_백업 (D:\\[영업]\\_old) \\*별\\*",
      "<p>\\\\nas\\공유\\_백업 (D:\\[영업]\\_old) *별*</p>",
    ],
    ["[D:\\공유](/a) ~~D:\\공유~~는", '<p><a href="/a">D:\\공유</a> <del>D:\\공유</del>는</p>'],
    // As a formatted text is pasted.
    ["C:\\work\\\\\\_old \\\\\\nas", "<p>C:\\work\\_old \\\\nas</p>"],
    ["1. 가\n3. 나\n4. 다", '<ol><li>가</li><li value="3">나</li><li>다</li></ol>'],
    ["1. 가\n1. 나", "<ol><li>가</li><li>나</li></ol>"],
    ["```ts\nconst a = 1;\n```", '<pre tabindex="0"><code class="language-ts">const a = 1;\n</code></pre>'],
    // As it is typed around what was pasted.
    [
      "```SELECT *\nFROM a;```\n**끝**",
      '<pre tabindex="0"><code>SELECT *\nFROM a;\n</code></pre><p><strong>끝</strong></p>',
    ],
    [
      "> ```SELECT *\n> FROM a;```\n> 끝",
      '<blockquote><pre tabindex="0"><code>SELECT *\nFROM a;\n</code></pre><p>끝</p></blockquote>',
    ],
    ["```npm start", '<pre tabindex="0"><code>npm start\n</code></pre>'],
    [
      "~~~\n가\n~~~\n~~~네, 알겠습니다\n~~~ 공지 ~~~",
      '<pre tabindex="0"><code>가\n</code></pre><p>~~~네, 알겠습니다<br/>~~~ 공지 ~~~</p>',
    ],
    ["D:\\임시\\*.log src/**/*.ts, lib/**/*.ts", "<p>D:\\임시\\*.log src/**/*.ts, lib/**/*.ts</p>"],
    [
      "3. 셋\n   - [x] 끝\n   - [ ] 남음",
      '<ol start="3"><li>셋<ul><li class="message-text-task"><input type="checkbox" disabled="" aria-label="☑" checked=""/>끝</li><li class="message-text-task"><input type="checkbox" disabled="" aria-label="☐"/>남음</li></ul></li></ol>',
    ],
    [
      "가 | 나\n:-: | -\n1 | 2",
      '<div class="message-text-table" tabindex="0"><table><thead><tr><th style="text-align:center">가</th><th>나</th></tr></thead><tbody><tr><td style="text-align:center">1</td><td>2</td></tr></tbody></table></div>',
    ],
  ])("draws %j", (text, html) => {
    expect(draw(text)).toBe(html);
  });

  test("leads from a footnote's number to the footnote", () => {
    const html = draw("근거[^a]\n\n[^a]: 2분기 보고서");
    // The id is read from the drawn number, so both ends must agree without the test prescribing
    // its form. Were there no match, the text "undefined" would be looked for and the test would
    // fail.
    const noteId = /aria-describedby="(.+?)"/.exec(html)?.[1];
    // The negative tabindex matters: without it the list item could not take the focus that a
    // click on the number gives it.
    expect(html).toContain(`<li id="${noteId}" tabindex="-1"><p>2분기 보고서</p></li>`);
  });
});

// Single backticks give a copy button and double ones plain code. Inside a link neither a copy
// button nor a spoiler is made, as one pressable thing would then contain another. Bars cover
// plain text only; around bold text or an address they stay as typed.
test.each([
  ["`복사` ``그대로`` [`링크`](/a)", "[copy 복사] <code>그대로</code> [link /a <code>링크</code>]"],
  ["`24년 대비 `25년~`26년, `24.1%`로 `x`", "`24년 대비 `25년~`26년, [copy 24.1%]로 [copy x]"],
  ["앞 ||가|| 사이 ||나\n다|| 뒤", "앞 [spoiler 가] 사이 [spoiler 나\n다] 뒤"],
  ["||**굵게**|| ``||가||`` [||나||](/a)", "||<strong>굵게</strong>|| <code>||가||</code> [link /a ||나||]"],
  ["||https://a.test/x||", "||[link https://a.test/x https://a.test/x]||"],
])("copies and covers in %j", (text, expected) => {
  expect(outline(text)).toBe(expected);
});

// Letter case does not matter, but a name followed by a full stop, glued to the word before it or
// lying in a spoiler is left alone. A link to a known user's id becomes a mention with that user's
// name, while an unknown id stays a link.
test.each([
  ["@kim.minsu (@KIM.MINSU)", "[button @Kim.Minsu] ([button @Kim.Minsu])"],
  ["@kim.minsu. 앞@kim.minsu ||@kim.minsu||", "@kim.minsu. 앞@kim.minsu [spoiler @kim.minsu]"],
  ["@deploy @design", "[span @deploy] [span @design 7 notified members]"],
  ["@all\n@here", "[span @all 24 target members]<br/>@here"],
  ["[저 사람](#mention-user%3A1) [남](#mention-u2)", "[button @Kim.Minsu] [link #mention-u2 남]"],
])("mentions in %j", (text, expected) => {
  expect(outline(text, mentioned)).toBe(expected);
});

test("the reader's own name stands out", () => {
  // The class for the reader's own name appears only if the core given through the context counts
  // this id as the reader's.
  const own = { ...kim, user: { ...kim.user, id: "user" } };
  const text = <MarkdownMessage text="@kim.minsu @deploy" mentions={[own, bot]} />;
  const html = renderToStaticMarkup(<WorkspaceContext value={createTestCore()}>{text}</WorkspaceContext>);
  // Compared as raw markup, because the bracket notation recognises a mention by its exact class
  // and would not match one with "own" added. No click handler is passed, hence spans.
  expect(html).toContain(
    '<span class="message-text-mention own">@Kim.Minsu</span> <span class="message-text-mention">@deploy</span>',
  );
  // Takes back globals stubbed through Vitest while this test ran, so that later tests find the
  // real ones.
  vi.unstubAllGlobals();
});

test("a group's name stands before a person's", () => {
  // Differs from the group's name by a capital alone, so both match the typed text and precedence
  // has to decide.
  const mentions = [{ ...kim, mentionName: "Design" }];
  expect(outline("@design", { ...mentioned, mentions })).toBe("[span @design 7 notified members]");
});

// Korean particles are written right after an address, so "/j/12로" ends before the particle,
// whereas "/서울로" is kept whole because its last part is itself Korean. Closing brackets belong to
// the address only when they are balanced within it. Addresses with the schemes ftp, javascript or
// data leave just their label, even with an encoded tab inside the scheme.
test.each([
  [
    "자료는https://a.test/x_y_z?a[]=1, 끝",
    "자료는[link https://a.test/x_y_z?a[]=1 https://a.test/x_y_z?a[]=1], 끝",
  ],
  [
    "(https://a.test/b_(c)). **www.a.test**",
    "([link https://a.test/b_(c) https://a.test/b_(c)]). <strong>[link http://www.a.test www.a.test]</strong>",
  ],
  [
    "**https://a.test/x**를 (https://a.test/나_(다))는 https://a.test/~홍길동",
    "<strong>[link https://a.test/x https://a.test/x]</strong>를 ([link https://a.test/나_(다) https://a.test/나_(다)])는 [link https://a.test/~홍길동 https://a.test/~홍길동]",
  ],
  [
    "https://a.test/j/12로 오세요, https://a.test에서. https://a.test/서울로 https://a.test/12월",
    "[link https://a.test/j/12 https://a.test/j/12]로 오세요, [link https://a.test https://a.test]에서. [link https://a.test/서울로 https://a.test/서울로] [link https://a.test/12월 https://a.test/12월]",
  ],
  [
    "https://a.test/는 https://a.test/로 https://a.test/j인데요",
    "[link https://a.test/ https://a.test/]는 [link https://a.test/ https://a.test/]로 [link https://a.test/j https://a.test/j]인데요",
  ],
  [
    "https://a.test/에서 보고, https://a.test/j에서도 https://a.test/서울_(시)를 https://a.test/도로",
    "[link https://a.test/ https://a.test/]에서 보고, [link https://a.test/j https://a.test/j]에서도 [link https://a.test/서울_(시) https://a.test/서울_(시)]를 [link https://a.test/도로 https://a.test/도로]",
  ],
  ["https://a.test/x_", "[link https://a.test/x_ https://a.test/x_]"],
  ["_https://a.test/x_", "<em>[link https://a.test/x https://a.test/x]</em>"],
  ["kim_lee@corp.test으로 README.md", "[link mailto:kim_lee@corp.test kim_lee@corp.test]으로 README.md"],
  ["[https://a.test](https://b.test)", "[link https://b.test https://a.test]"],
  ["[가](ftp://a) [나](JavaScript:x) [다](java&#9;script:x) [라](data:x)", "가 나 다 라"],
  [
    "[가](xmpp:a@b) [나](/dm/1?a:b) [다](#c) [라](b)",
    "[link xmpp:a@b 가] [link /dm/1?a:b 나] [link #c 다] [link b 라]",
  ],
])("links in %j", (text, expected) => {
  expect(outline(text)).toBe(expected);
});

test("without outside links only the sources of an answer can be pressed", () => {
  // Labels count from one and sources from zero, so "[1]" points at source 0. With two sources the
  // valid ones are 0 and 1, and the link to source 2 shrinks to its label.
  const answer = "[1](#ai-source-0) [3](#ai-source-2) [웹](https://a.test) ![표](https://a.test/b.png)";
  const settings = {
    allowExternalLinks: false,
    showImagePreviews: false,
    aiSourceCount: 2,
    onAiSourceClick: () => {},
  };
  expect(draw(answer, settings)).toBe(
    '<p><button type="button" class="ai-inline-source">1</button> 3 웹 표</p>',
  );
});

// An undefined source means that no image element with an address is drawn. The accepted ones are
// attachment paths of the same site and https addresses. Parent steps are refused in each
// spelling, plain, percent-encoded or with a backslash, because a browser would resolve them to a
// path outside the attachments.
test.each([
  ["/api/v1/attachments/7?size=small", "/api/v1/attachments/7?size=small"],
  ["https://A.test/그림.png", "https://a.test/%EA%B7%B8%EB%A6%BC.png"],
  ["http://a.test/b.png", undefined],
  ["/api/v1/attachments/../session", undefined],
  ["/api/v1/attachments/%2e%2e/session", undefined],
  ["/api/v1/attachments/..\\session", undefined],
  ["//a.test/api/v1/attachments/7", undefined],
  ["data:image/png;base64,AA==", undefined],
])("an image at %s loads from %s", (address, source) => {
  // Angle brackets make Markdown take the address as one piece, whatever characters it holds.
  const html = draw(`![그림](<${address}>)`);
  expect(/<img [^>]*src="(.*?)"/.exec(html)?.[1]).toBe(source);
  // Holds for refused images too: their description must survive as text.
  expect(html).toContain("그림");
});

test("an image that nobody has described leaves a link to it where it cannot be had", () => {
  // An empty description is replaced by the word "image", so there is still something to read.
  expect(draw("![](https://a.test/b.png)")).toContain('alt="image"');
});

describe("a text made to be slow", () => {
  const length = 16_000;
  // Many of these open something that never closes, such as 16,000 opening brackets. A parser that
  // searched to the end again from each opener would need time that grows with the square of the
  // length.
  test.each([
    "[",
    "![",
    "[a](",
    "*a ",
    "a* ",
    "*a_b~c ",
    "`a` ``b ",
    "<a ",
    "> ",
    "- ",
    "1. ",
    "> - ",
    "a\n=\n",
    "* a\n",
    "a      b\n",
    "[^a]: [^b]\n",
    "||a ",
    "@a ",
    "a-_.",
    "https://a]",
    "a@b.",
    "\\",
    "&a",
    "|a",
    "```a\n",
    "~~~a\n",
    "````a\n```\n",
  ])("of %j is drawn at once", (part) => {
    // `repeat` drops the fraction: a part of six characters is repeated 2,666 times, which gives
    // 15,996 characters.
    const text = part.repeat(length / part.length);
    // The mention properties are passed as well, so that looking up names is part of the measured
    // work.
    expect(measureWork(() => draw(text, mentioned))).toBeLessThan(1000);
  });

  // Unlike the parts above, these are complete and would each produce elements. "a" with a line
  // break alone would give 8,000 breaks, twice what is allowed.
  test.each(["||a||", "`a` ", "* a\n", "a\n", "a\n\n", "[a](b)", "![a](b)", "a|b\n-|-\n", "**a** "])(
    "of %j puts no more into the page than it can bear, and keeps its last words",
    (part) => {
      // The final word shows that the limit is met by drawing less markup and not by cutting the
      // text short.
      const html = draw(`${part.repeat(length / part.length)}끝`);
      // Counts opening tags only, since a closing one has a slash after its bracket. Without a
      // match the result is null, hence the zero.
      expect(html.match(/<[a-z]/g)?.length ?? 0).toBeLessThan(4000);
      expect(html).toContain("끝");
    },
  );

  test("of accents on one letter shows a few of them", () => {
    // The letter is followed by 16,000 combining accents; the paragraph tags already take 7 of the
    // 50 characters allowed.
    expect(draw(`e${"\u0301".repeat(length)}`).length).toBeLessThan(50);
  });

  test("of a table with a wide head has no endless empty cells", () => {
    // The head has 2,000 columns and each of the 2,000 rows fills one. Padding them all out would
    // make 4,000,000 cells, while fewer than 16,000 are allowed.
    const table = `${"a|".repeat(2000)}\n${"-|".repeat(2000)}\n${"x\n".repeat(2000)}`;
    expect(draw(table).match(/<td/g)?.length ?? 0).toBeLessThan(length);
  });
});
