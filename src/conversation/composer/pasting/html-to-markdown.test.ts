/*
 * Feeds samples of copied HTML to `richClipboardHtmlToMarkdown` and compares the whole Markdown
 * that comes back. The longer samples stand in constants, and a table pairs every source with its
 * expected text for a single test body. The cases are independent, so a new one needs only another
 * row.
 */
import { expect, it } from "vitest";
import { richClipboardHtmlToMarkdown } from "./html-to-markdown";

/**
 * The first list paragraph draws its marker as the letter "l", which is no number, so it becomes
 * "-". The second draws "2." and keeps it; its level 2 gives (2 - 1) * 3 = 3 spaces of indent. The
 * two neighbouring bold pieces have to come out as one `**Q3 매출**`.
 */
const word = `<html xmlns:o="urn:schemas-microsoft-com:office:office"><head><style>p.MsoNormal {margin: 0}</style></head>
<body><!--StartFragment--><h1>분기 보고<o:p></o:p></h1>
<p class=MsoNormal><b style='mso-bidi-font-weight:normal'><span lang=EN-US>Q3</span></b><b> 매출</b>은
<i>증가</i><o:p></o:p></p><p class=MsoNormal><o:p>&nbsp;</o:p></p>
<p class=MsoListParagraph style='margin-left:38.0pt;mso-list:l0 level1 lfo1'><![if !supportLists]><span><span
style='mso-list:Ignore'>l<span>&nbsp;&nbsp; </span></span></span><![endif]>첫째</p>
<p class=MsoListParagraph style='mso-list:l0 level2 lfo1'><span style='mso-list:Ignore'>2.<span>&nbsp;</span></span>둘째</p>
<table class=MsoTableGrid><tr><td><p><b>이름</b></p></td><td><p>값</p></td></tr><tr><td>a|b</td><td><p>1</p><p>2</p></td></tr></table>
<!--EndFragment--></body></html>`;

/**
 * A bold tag with normal weight wraps everything, so neither the tag nor the wrapper may make the
 * text bold. The inner list stands beside its item rather than in it, and still has to be indented
 * by two spaces.
 */
const onlineDocument = `<meta charset='utf-8'><b style="font-weight:normal;" id="docs-internal-guid-1"><h2 dir="ltr">
<span style="font-weight:400;">제목</span></h2><p dir="ltr"><span style="font-weight:400;">보통 </span><span
style="font-weight:700;">굵게</span></p><ul><li><p><span>하나</span></p></li><ul><li><p><span>둘</span></p></li></ul>
<li><p><span>셋</span></p></li></ul></b>`;

/**
 * The cell that spans two columns makes the table three wide, so an empty cell must follow "분기".
 * The hidden row must leave nothing.
 */
const spreadsheet = `<table><col width=72><tr><td>이름</td><td colspan=2>분기</td></tr><tr><td>김민준</td><td>1,200</td><td></td></tr>
<tr style='display:none'><td></td></tr></table>`;

// Some results are counted or depend on context. In the numbered list, `start=3` gives 3 and 4,
// then `value=7` starts anew with 7 and 8. A table of one column only arranges its content and
// becomes plain lines. `*` is escaped where the text has at least two, while `[1]` stays because
// no "(" follows it.
it.each([
  [
    "a word processor",
    word,
    "# 분기 보고\n\n**Q3 매출**은 *증가*\n\n- 첫째\n   2. 둘째\n\n| **이름** | 값 |\n| --- | --- |\n| a\\|b | 1 2 |",
  ],
  ["an online document", onlineDocument, "## 제목\n\n보통 **굵게**\n\n- 하나\n  - 둘\n- 셋"],
  ["a spreadsheet", spreadsheet, "| 이름 | 분기 |  |\n| --- | --- | --- |\n| 김민준 | 1,200 |  |"],
  ["a column of cells", "<table><tr><td>a</td></tr><tr><td>b</td></tr></table>", "a\nb"],
  [
    "a mail",
    "<div>안녕하세요,<div><br></div><div><b>내일</b> 봐요</div><div>끝</div></div>",
    "안녕하세요,\n\n**내일** 봐요\n끝",
  ],
  [
    "styled spans",
    '<span style="FONT-WEIGHT: 700; font-style: italic; text-decoration-line: line-through">x</span>',
    "***~~x~~***",
  ],
  [
    "emphasis within emphasis",
    "<strong>a <span style='font-weight:bold'>b</span> <b>c</b></strong>",
    "**a b c**",
  ],
  [
    "links",
    '<a href="https://a.test/x_(y)">the <i>docs</i></a> <a href="https://b.test">https://b.test</a> <a href="javascript:alert(1)">no</a>',
    "[the *docs*](https://a.test/x_%28y%29) https://b.test no",
  ],
  [
    "pictures",
    '<img src="data:image/png;base64,AA" alt="😀"><img src="https://a.test/b.png" alt="b">',
    "😀![b](https://a.test/b.png)",
  ],
  [
    "code",
    "<pre><code class='language-ts'>if (a) {\n  b();\n}\n</code></pre><pre><b>def</b> f():<br>    pass</pre>",
    "```ts\nif (a) {\n  b();\n}\n```\n\n```\ndef f():\n    pass\n```",
  ],
  [
    "code with an element for each line",
    "<pre><code><div><b>def</b> f():</div><div><br></div>\n<div>    pass</div></code></pre>",
    "```\ndef f():\n\n    pass\n```",
  ],
  [
    "a chat, whose page keeps line breaks",
    '<span style="white-space: pre-wrap;">안건\n1안) 예산 </span><a href="https://a.test/1">문서</a><span style="white-space: pre-wrap;">\n\n고맙습니다</span><p style="white-space: normal">다른\n글',
    "안건\n1안) 예산 [문서](https://a.test/1)\n\n고맙습니다\n\n다른 글",
  ],
  [
    "addresses without a link",
    "<p><b>자료</b> https://a.test/_layouts/15/~kim/~lee?id=a_b, *참고*</p>",
    "**자료** https://a.test/_layouts/15/~kim/~lee?id=a_b, \\*참고\\*",
  ],
  ["an empty line", "네,<br><br><b>확인</b>했습니다", "네,\n\n**확인**했습니다"],
  [
    "bold lines",
    "<b>공지<br></b>내일<br><b>두 시<br><br>라운지</b>",
    "**공지**\n내일\n**두 시**\n\n**라운지**",
  ],
  [
    "tasks",
    "<ul><li><input type=checkbox checked> done</li><li><input type=checkbox> open</li></ul>",
    "- [x] done\n- [ ] open",
  ],
  ["a numbered list that goes on", "<ol start=3><li>c<li>d<li value=7>g<li>h</ol>", "3. c\n4. d\n7. g\n8. h"],
  [
    "text that looks like markup",
    "<p><b>!</b> List&lt;String&gt; @kim_lee __init__ 2 * 3 a*b*c C:\\temp [1]</p>",
    "**!** List\\<String> @kim_lee \\_\\_init__ 2 \\* 3 a\\*b\\*c C:\\temp [1]",
  ],
  ["nothing", "<p><b>&nbsp;</b></p>", null],
])("reads %s", (_source, html, markdown) => {
  // The comparison is exact, so blank lines and indents count too. Input without any visible text
  // must give null, not an empty string.
  expect(richClipboardHtmlToMarkdown(html)).toBe(markdown);
});
