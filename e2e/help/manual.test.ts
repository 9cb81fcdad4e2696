/*
 * Walks through the manual in three ways: from the help menu of a conversation and back, straight
 * to a topic of the full manual on a narrow screen, and by links to the quick start that name a
 * topic or scene. The first journey needs someone in the client and uses `open`; the others go to
 * an address with `visit`.
 */
import { expect } from "vitest";
import { journey } from "../support/journey";
import { pathOf } from "../support/path-of";

journey("a newcomer takes the tour, finds an answer and comes back to the conversation", async ({ open }) => {
  const page = await open("김서연", "/channels/design?thread=none");
  await page.getByRole("button", { name: "도움말" }).click();
  // The wait for the new page starts together with the click, as a popup that opens before anyone
  // listens would be missed.
  const [manual] = await Promise.all([
    page.waitForEvent("popup"),
    page.getByRole("menuitem", { name: "Pellora 사용 설명서" }).click(),
  ]);
  const tour = manual.getByRole("figure", { name: "Pellora 빠른 시작 화면 시연" });
  await tour.getByRole("button", { name: "재생" }).click();
  await tour.getByText("0:02 / 1:00").waitFor();
  await tour.getByRole("button", { name: "일시정지" }).click();
  await tour.getByRole("slider", { name: "시연 진행 위치" }).fill("1465");
  await tour.getByAltText("검색과 빠른 이동 실제 Pellora 화면").waitFor();

  const chapters = manual.getByRole("article");
  await manual.keyboard.press("Control+k");
  // Typed without choosing a field, so the shortcut must have put the focus into the search.
  await manual.keyboard.type("방해 금지");
  await manual.getByRole("searchbox", { name: "매뉴얼 검색 · 1개 결과" }).waitFor();
  expect(await chapters.getByRole("heading").allTextContents()).toEqual(["알림 설정"]);
  // Goes on after the first words, so the whole query is one that no chapter matches.
  await manual.keyboard.type(" 없는 말");
  await manual.getByText("일치하는 설명이 없습니다.").waitFor();
  await manual.keyboard.press("Escape");
  // Escape has dropped the search, and all ten chapters are back.
  await expect.poll(() => chapters.count()).toBe(10);

  await manual.getByRole("navigation").getByRole("link", { name: "전체 기능 설명서" }).click();
  await manual.getByRole("heading", { name: "Pellora 한눈에 보기" }).waitFor();
  // The topic's title does not contain this word, so the search has to look further than titles.
  await manual.getByRole("searchbox").fill("되돌리기");
  await manual.getByRole("navigation").getByRole("button", { name: "문서 버전 기록" }).click();
  await manual.getByRole("heading", { name: "문서 버전 기록" }).waitFor();
  expect(manual.url()).toMatch(/#topic-86$/);
  await manual.getByRole("link", { name: "Pellora로 돌아가기" }).click();
  await expect.poll(() => pathOf(manual)).toBe("/channels/design");
  await manual.getByRole("textbox", { name: "디자인 · 메시지 보내기" }).waitFor();
});

journey("the full manual leads from topic to topic, on a phone too", async ({ visit }) => {
  const page = await visit("/manual/all#topic-99", { viewport: { width: 390, height: 844 } });
  const title = page.getByRole("heading", { level: 1 });
  // Polls, since the title changes some time after a topic is chosen.
  const shows = (text: string) => expect.poll(() => title.textContent()).toBe(text);
  await shows("키보드 단축키");
  expect(await page.locator("#guide-related button").allTextContents()).toEqual([
    "95. 알림",
    "96. 최근 멘션",
    "97. 데스크톱 알림과 소리",
  ]);
  await page.getByRole("combobox", { name: "기능 선택" }).selectOption("170");
  await shows("색인 장애 대응");
  // With no next topic to go to, 170 is the last one.
  await expect.poll(() => page.getByRole("button", { name: "다음 기능" }).isDisabled()).toBe(true);
  await page.getByRole("searchbox").fill("snooze");
  await page.getByText("일치하는 기능이 없습니다.").waitFor();
  await page.getByRole("searchbox").fill("다시 알림");
  await page.getByRole("button", { name: "메시지 알림 받기" }).click();
  await shows("메시지 알림 받기");
  // Choosing a result empties the search.
  expect(await page.getByRole("searchbox").inputValue()).toBe("");

  // Set before the reload, which has to ask for the catalogue again to fail.
  await page.route("**/catalog.json", (route) => route.fulfill({ status: 503 }));
  await page.reload();
  await shows("설명서를 불러오지 못했습니다.");
  await page.getByText("전체 설명서를 불러오지 못했습니다.").waitFor();
});

journey("shows the screen that a link to the quick start asks for", async ({ visit }) => {
  const page = await visit("/manual/?topic=86");
  const picture = page.getByRole("figure", { name: "Pellora 기능별 실제 화면 안내" });
  await picture.getByAltText("문서 버전 기록 기능이 표시된 실제 Pellora 화면").waitFor();
  await page.getByRole("heading", { name: "실제 화면으로 확인하기" }).waitFor();
  // 171 lies beyond the last topic, so the scene decides which picture shows.
  await page.goto("/manual/?topic=171&scene=search");
  await page.getByAltText("검색과 빠른 이동 실제 Pellora 화면").waitFor();
});
