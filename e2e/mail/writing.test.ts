import { randomUUID } from "node:crypto";
import type { Page, Route } from "playwright-core";
import { expect } from "vitest";
import { mailboxOf } from "../../local-server/mail/mailbox";
import { journey, phone } from "../support/journey";
import { listTold } from "../support/list-told";

const composer = (page: Page) => page.getByRole("region", { name: /^메일 (전달 )?작성$/ });
const body = (page: Page) => composer(page).getByRole("textbox", { name: "메일 본문" });
const to = (page: Page) => composer(page).getByRole("combobox", { name: /^받는 사람/ });
const status = (page: Page) => composer(page).getByRole("status");
const folder = (page: Page, name: string) =>
  page
    .getByRole("navigation", { name: "메일 계정 및 편지함" })
    .getByRole("button", { name: new RegExp(`^${name}`) });

async function openDraft(page: Page, subject: string): Promise<void> {
  await folder(page, "임시 보관함").click();
  await page.getByRole("button", { name: subject }).click();
}

journey("a mail with files reaches a colleague, who answers and passes it on", async ({ open, server }) => {
  const page = await open("김서연", "/mail");
  await page.getByRole("button", { name: "메일 쓰기" }).click();
  // Whoever has pressed Enter behind a name goes on, however late the list comes.
  const answer = server.switches.hold({ path: "/api/v1/mail/recipients" });
  await to(page).pressSequentially("@박민준");
  await to(page).press("Enter");
  await page.keyboard.press("Tab");
  await page.keyboard.type("견적");
  await page.keyboard.press("Tab");
  await page.keyboard.type("안녕하세요.");
  answer();
  await expect.poll(() => composer(page).getByLabel("메일 제목").inputValue()).toBe("견적");
  await expect.poll(() => body(page).inputValue()).toBe("안녕하세요.");
  await composer(page)
    .getByRole("button", { name: /^minjun@.+ 제거/ })
    .waitFor();
  await to(page).pressSequentially("no address");
  await to(page).press("Enter");
  await composer(page).getByText("실제 이메일 주소를 입력하거나").waitFor();
  await to(page).fill("partner@studio.example");
  await to(page).press(",");
  await expect.poll(() => listTold(page)).toContain("받는 사람: partner@studio.example");
  await composer(page).getByRole("button", { name: "partner@studio.example 제거" }).click();
  // Phones type the comma as a letter, and lists are pasted with theirs.
  await to(page).fill("desk@studio.example, jobs@studio.example,");
  for (const name of ["desk", "jobs"]) {
    await composer(page)
      .getByRole("button", { name: `${name}@studio.example 제거` })
      .click();
  }
  // The comma comes as a letter, too, while an input method is at a name's last syllable, and many type a blank behind it.
  await composer(page)
    .getByRole("button", { name: /^minjun@.+ 제거/ })
    .click();
  // Whoever has gone to a name with the arrow keys has chosen it, whatever they have typed.
  await to(page).fill("박민준");
  await composer(page).getByRole("option", { name: "박민준" }).waitFor();
  await to(page).press("ArrowDown");
  await to(page).press("Enter");
  await composer(page)
    .getByRole("button", { name: /^minjun@.+ 제거/ })
    .click();
  await to(page).fill(" @박민준");
  await page.keyboard.insertText(",");
  await composer(page)
    .getByRole("button", { name: /^minjun@.+ 제거/ })
    .waitFor();

  // Of two people who are called the same, nobody gets a mail unseen.
  const namesakes = ["design", "sales"].map((id) => ({ id, name: "이하은", email: `${id}@haeon.example` }));
  await page.route("**/mail/recipients?*", (route) => route.fulfill({ json: { users: namesakes } }));
  await to(page).pressSequentially("@이하은");
  await to(page).press("Enter");
  const namesake = composer(page).getByRole("option", { name: /sales@/ });
  // Their addresses tell them apart in a narrow window, too.
  const usual = page.viewportSize();
  await page.setViewportSize({ width: 700, height: 800 });
  const isWhole = (text: Element) => text.scrollWidth <= text.clientWidth;
  await expect.poll(() => namesake.getByText("sales@haeon.example").evaluate(isWhole)).toBe(true);
  if (usual) await page.setViewportSize(usual);
  await namesake.click();
  await composer(page).getByRole("button", { name: "sales@haeon.example 제거" }).click();
  await composer(page).getByLabel("메일 제목").fill("달맞이 견적");
  await body(page).fill("확인 부탁드립니다.");
  const file = { name: "견적.pdf", mimeType: "application/pdf", buffer: Buffer.from("%PDF") };
  await composer(page).getByLabel("메일 첨부파일 선택").setInputFiles(file);
  await expect.poll(() => listTold(page)).toContain("선택한 파일: 견적.pdf");
  await composer(page).getByRole("button", { name: "견적.pdf 첨부 해제" }).waitFor();
  await composer(page).getByRole("button", { name: "메일 보내기" }).click();
  await page.getByText("전송 대기함에 등록했습니다.").waitFor();

  const colleague = await open("박민준", "/mail");
  await colleague.getByRole("button", { name: /달맞이 견적/ }).click();
  await colleague.getByText("견적.pdf").waitFor();
  await colleague.getByRole("button", { name: "이 메일에 AI 사용" }).click();
  const assistant = colleague.getByRole("complementary", { name: "메일 AI 도우미" });
  const request = assistant.getByLabel("요청 내용");
  await request.fill("금요일에");
  const reply = server.switches.hold({ path: "/api/v1/mail/messages/*/ai" });
  await assistant.getByRole("button", { name: "답장 초안" }).click();
  await assistant.getByRole("button", { name: "중단" }).click();
  reply();
  // Whoever stops the assistant goes on with what they want of it.
  await colleague.keyboard.type(" 답하겠습니다.");
  await expect.poll(() => request.inputValue()).toBe("금요일에 답하겠습니다.");
  await assistant.getByRole("button", { name: "답장 초안" }).click();
  await assistant.getByRole("button", { name: "답장 작성창에 넣기" }).waitFor();
  const next = "금요일 회의에는 누가 와?";
  await request.fill(next);
  await assistant.getByRole("button", { name: "답장 작성창에 넣기" }).click();
  await assistant.waitFor({ state: "detached" });
  await expect.poll(() => body(colleague).inputValue()).toContain("금요일에 답하겠습니다.");
  await expect.poll(() => composer(colleague).getByLabel("메일 제목").inputValue()).toBe("Re: 달맞이 견적");
  await composer(colleague)
    .getByRole("button", { name: /seoyeon@.+ 제거/ })
    .waitFor();
  const sendPlace = await composer(colleague).getByRole("button", { name: "메일 보내기" }).boundingBox();
  await composer(colleague).getByRole("button", { name: "초안 삭제" }).click();
  const deletion = composer(colleague).getByRole("button", { name: "초안 삭제" });
  const { x = 0, width = 0 } = (await deletion.boundingBox()) ?? {};
  expect(x + width, "nobody deletes a mail that they want to send").toBeLessThan(sendPlace?.x ?? 0);
  await deletion.click();
  // A question that was not yet asked is still there.
  await colleague.getByRole("button", { name: "이 메일에 AI 사용" }).click();
  await expect.poll(() => request.inputValue()).toBe(next);
  await assistant.getByRole("button", { name: "메일 AI 닫기" }).click();

  await colleague.getByRole("article").getByRole("button", { name: "전달", exact: true }).click();
  await to(colleague).fill("@이하은");
  await composer(colleague)
    .getByRole("option", { name: /이하은/ })
    .click();
  await composer(colleague).getByRole("button", { name: "메일 전달" }).click();
  await colleague.getByText("전송 대기함에 등록했습니다.").waitFor();
});

journey("a draft survives a reload, a change of place and another tab", async ({ open, server }) => {
  const page = await open("김서연", "/mail");
  await page.getByRole("button", { name: "메일 쓰기" }).click();
  // Whoever looks something up in the chat finds the address that they had begun to write.
  await to(page).fill("partner@stu");
  await page.getByRole("button", { name: /^공지사항/ }).click();
  await page.getByRole("button", { name: /^메일함/ }).click();
  await expect.poll(() => to(page).inputValue()).toBe("partner@stu");
  await to(page).fill("");
  await composer(page).getByLabel("메일 제목").fill("휴가 계획");
  await body(page).fill("첫 줄");
  const plan = { name: "휴가표.pdf", mimeType: "application/pdf", buffer: Buffer.from("%PDF") };
  await composer(page).getByLabel("메일 첨부파일 선택").setInputFiles(plan);
  const detach = composer(page).getByRole("button", { name: "휴가표.pdf 첨부 해제" });
  await detach.waitFor();
  await status(page).getByText("초안 저장됨").waitFor();
  await page.reload();
  await openDraft(page, "휴가 계획");
  await expect.poll(() => body(page).inputValue()).toBe("첫 줄");
  await detach.click();
  await status(page).getByText("초안 저장됨").waitFor();

  const other = await page.context().newPage();
  await other.goto("/mail");
  await openDraft(other, "휴가 계획");
  await body(page).fill("여기서");
  await status(page).getByText("초안 저장됨").waitFor();
  await body(other).fill("저기서");
  await composer(other).getByRole("alert").getByText("다른 곳에서 이 초안을 바꾸었습니다.").waitFor();
  await composer(other).getByRole("button", { name: "초안 저장 후 닫기" }).click();
  await other.getByRole("button", { name: /휴가 계획.*여기서/s }).waitFor();
  await other.getByRole("button", { name: /휴가 계획.*저기서/s }).waitFor();

  const search = other.getByRole("searchbox", { name: "메일 제목, 발신자 및 본문 검색" });
  await search.fill("저기서");
  await other.getByRole("button", { name: /휴가 계획.*여기서/s }).waitFor({ state: "detached" });
  await other.getByRole("button", { name: /휴가 계획.*저기서/s }).waitFor();

  const answer = server.switches.hold({ path: "/api/v1/mail/drafts", method: "PUT" });
  await body(page).fill("여기서 더");
  await page.getByRole("button", { name: /^공지사항/ }).click();
  await page.getByRole("button", { name: /^메일함/ }).click();
  await page.getByText("저장하지 못한 작성 내용을 복원했습니다.").waitFor();
  await body(page).fill("여기서 더 많이");
  answer();
  await status(page).getByText("초안 저장됨").waitFor();
  await composer(page).getByRole("button", { name: "초안 저장 후 닫기" }).click();
  await openDraft(page, "여기서 더 많이");

  // A file that cannot be attached also says so when its draft has been closed by then.
  const refuse = server.switches.hold({ path: "/api/v1/mail/accounts/*/attachments", status: 503 });
  const file = { name: "약도.png", mimeType: "image/png", buffer: Buffer.from("1") };
  await composer(page).getByLabel("메일 첨부파일 선택").setInputFiles(file);
  await composer(page).getByRole("button", { name: "초안 저장 후 닫기" }).click();
  await composer(page).waitFor({ state: "detached" });
  expect(await page.getByText("이 브라우저에 보관했습니다.").count(), "the file is not").toBe(0);
  refuse();
  const notice = page.getByRole("alert").filter({ hasText: "초안에 첨부하지 못한 파일이 있습니다." });
  await notice.getByRole("button", { name: "메일 열기" }).click();
  await composer(page).getByRole("alert").getByText(file.name).waitFor();

  // Signing out leaves no time for the pause after which a draft saves itself.
  await body(page).fill("마지막 한마디");
  await page.getByRole("button", { name: /마이페이지$/ }).click();
  await page.getByRole("menuitem", { name: "로그아웃" }).click();
  await composer(page).waitFor({ state: "detached" });
  await openDraft(await open("김서연", "/mail"), "마지막 한마디");
});

journey("a mail that cannot be sent calls its writer back, and goes out once", async ({ open, server }) => {
  const page = await open("김서연", "/mail", { canLeap: true });
  const channel = page.getByRole("button", { name: /^공지사항/ });
  const send = () => composer(page).getByRole("button", { name: "메일 보내기" }).click();
  /** Sends the mail and goes on at once: the failure finds its writer, and leads back. */
  const sendInVain = async (reason: string, goOn = () => channel.click()) => {
    await send();
    await goOn();
    const notice = page.getByRole("alert").filter({ hasText: "‘한 번만’ 메일을 보내지 못했습니다." });
    await notice.getByText(reason).waitFor();
    await notice.getByRole("button", { name: "메일 열기" }).click();
    await notice.waitFor({ state: "detached" });
    await expect.poll(() => body(page).inputValue()).toBe("꼭 보내야 하는 말");
  };
  await page.getByRole("button", { name: "메일 쓰기" }).click();
  await to(page).fill("partner@studio.example");
  await composer(page).getByRole("button", { name: "이 주소 추가" }).click();
  await to(page).and(page.locator(":focus")).waitFor();
  await composer(page).getByLabel("메일 제목").fill("한 번만");
  // Whoever presses something in the middle of a sentence goes on with it.
  await body(page).fill("꼭");
  await composer(page).getByRole("button", { name: "초안 삭제" }).click();
  await composer(page).getByRole("button", { name: "계속 작성" }).click();
  await page.keyboard.type(" 보내야");
  const choosing = page.waitForEvent("filechooser");
  await composer(page).getByRole("button", { name: "파일 첨부" }).click();
  await (await choosing).setFiles({ name: "초안.txt", mimeType: "text/plain", buffer: Buffer.from("1") });
  await page.keyboard.type(" 하는");
  await composer(page).getByRole("button", { name: "초안.txt 첨부 해제" }).click();
  await page.keyboard.type(" 말");
  await expect.poll(() => body(page).inputValue()).toBe("꼭 보내야 하는 말");
  server.switches.disturb({ path: "/api/v1/mail/send", status: 503, message: "잠시 후 다시 시도하세요." });
  await sendInVain("잠시 후 다시 시도하세요.");
  server.switches.act({ person: "김서연", does: "loseMailChange" });
  await sendInVain("메일 서버가 요청을 거부했습니다.");
  // Whoever goes home as soon as the mail is on its way hears of it after the weekend.
  server.switches.act({ person: "김서연", does: "loseMailChange" });
  await sendInVain("메일 서버가 요청을 거부했습니다.", async () => {
    await page.getByText("전송 대기함에 등록했습니다.").waitFor();
    await page.goto("about:blank");
    await page.clock.fastForward(3 * 86_400_000);
    await page.goto("/channels/general");
  });
  // Nobody is told to try again, and so to write twice, when the mail may have left.
  server.switches.act({ person: "김서연", does: "loseMailChange", outcome: "uncertain" });
  await send();
  const doubt = page.getByRole("alert").filter({ hasText: "메일이 전송되었는지 알 수 없습니다." });
  await doubt.getByText("다시 보내기 전에 보낸 편지함을 확인해 주세요.").waitFor();
  // Whoever has looked after the mail without the notice is not told of it any longer.
  await openDraft(page, "한 번만");
  await composer(page).getByRole("button", { name: "초안 저장 후 닫기" }).click();
  await doubt.waitFor({ state: "detached" });
  await openDraft(page, "한 번만");

  // The page goes before the server has heard of the mail.
  // The page that goes may try once more.
  const release = server.switches.hold({ path: "/api/v1/mail/send", cut: "request", times: 5 });
  const sending = page.waitForRequest("**/mail/send");
  await sendInVain("보내는 중에 페이지가 닫혔습니다.", async () => {
    await sending;
    const [question] = await Promise.all([
      page.waitForEvent("dialog").then(async (dialog) => {
        await dialog.accept();
        return dialog.type();
      }),
      page.reload(),
    ]);
    expect(question).toBe("beforeunload");
    release();
  });

  // The mail goes out, but nobody hears of it.
  server.switches.disturb({ path: "/api/v1/mail/send", cut: "answer" });
  await send();
  await page.getByText("메일을 보냈습니다.").waitFor();
  await folder(page, "보낸 편지함").click();
  const sent = page.getByRole("button", { name: /한 번만/ });
  await sent.waitFor();
  await expect.poll(() => sent.count()).toBe(1);

  // Whoever has sent a refused mail again on the phone is not asked on the laptop to do so once more.
  await page.getByRole("button", { name: "메일 쓰기" }).click();
  await to(page).fill("partner@studio.example,");
  await composer(page).getByLabel("메일 제목").fill("다시 보낸 메일");
  server.switches.act({ person: "김서연", does: "loseMailChange" });
  await send();
  await page.getByText("전송 대기함에 등록했습니다.").waitFor();
  await page.goto("about:blank");
  const phone = await open("김서연", "/mail");
  await openDraft(phone, "다시 보낸 메일");
  await composer(phone).getByRole("button", { name: "메일 보내기" }).click();
  await phone.getByText("메일을 보냈습니다.").waitFor();
  const isTold = page.waitForResponse("**/mail/operations?ids=*");
  await page.goto("/mail");
  await isTold;
  await folder(page, "임시 보관함").click();
  await page.getByRole("button", { name: "공동 마케팅 제안서" }).waitFor();
  expect(await page.getByText("다시 보낸 메일").count()).toBe(0);

  // An account whose mail server lets nobody in says so beside the button.
  await page.getByLabel("메일 계정 선택").selectOption({ label: "파트너십 공용 · partners@haeon.example" });
  await page.getByRole("button", { name: /Data export format/ }).click();
  await page.getByRole("article").getByRole("button", { name: "답장", exact: true }).click();
  await status(page).getByText("지금은 이 계정으로 보낼 수 없습니다.").waitFor();
});

journey("a mail whose account is unlinked meanwhile goes out from another", async ({ open, server }) => {
  const page = await open("김서연", "/mail", { canLeap: true });
  await page.getByRole("button", { name: "메일 쓰기" }).click();
  const sender = composer(page).getByRole("combobox", { name: "보내는 계정 선택" });
  const accountId = await sender.inputValue();
  // The account to which a file is on its way is the one that the mail is sent from.
  const arrive = server.switches.hold({ path: "/api/v1/mail/accounts/*/attachments" });
  const file = { name: "초안.pdf", mimeType: "application/pdf", buffer: Buffer.from("%PDF") };
  await composer(page).getByLabel("메일 첨부파일 선택").setInputFiles(file);
  await sender.waitFor({ state: "detached" });
  arrive();
  await composer(page).getByRole("button", { name: "초안.pdf 첨부 해제" }).click();
  await to(page).fill("partner@studio.example");
  await to(page).press("Enter");
  await composer(page).getByLabel("메일 제목").fill("계약서");
  await body(page).fill("검토했습니다.");
  await status(page).getByText("초안 저장됨").waitFor();

  // Whoever adds something on the phone finds it when they come back to the laptop, whose window they have never left.
  const phone = await open("김서연", "/mail");
  await openDraft(phone, "계약서");
  await body(phone).fill("검토했습니다. 서명본입니다.");
  await status(phone).getByText("초안 저장됨").waitFor();
  await page.clock.fastForward(10_000);
  await page.mouse.move(300, 300);
  await expect.poll(() => body(page).inputValue()).toBe("검토했습니다. 서명본입니다.");

  await page.request.delete(`/api/v1/mail/accounts/${accountId}`);
  await page.clock.fastForward(10_000);
  await sender.selectOption({ label: "seoyeon.kim@gmail.example" });
  await composer(page).getByText("여기에 쓴 내용은 새 초안으로 따로 저장했습니다.").waitFor();
  await composer(page).getByRole("button", { name: "메일 보내기" }).click();
  await page.getByText("메일을 보냈습니다.").waitFor();

  // Whoever goes to another team as soon as they have pressed the button has sent it all the same, or hears of it there.
  const teams = page.getByRole("navigation", { name: "팀 전환" }).getByRole("button");
  const sendAndLeave = async (subject: string, team: number) => {
    await page.getByRole("button", { name: "메일 쓰기" }).click();
    await to(page).fill("partner@studio.example,");
    const save = server.switches.hold({ path: "/api/v1/mail/drafts", method: "PUT" });
    await composer(page).getByLabel("메일 제목").fill(subject);
    await composer(page).getByRole("button", { name: "메일 보내기" }).click();
    await teams.nth(team).click();
    save();
    await page.waitForURL(/channels/);
  };
  await sendAndLeave("떠나기 전에", 1);
  const { accounts } = mailboxOf(server.company.personNamed("김서연"));
  const isSent = () => accounts.some(({ mails }) => mails.some(({ subject }) => subject === "떠나기 전에"));
  await expect.poll(isSent).toBe(true);
  await page.getByRole("button", { name: /^메일함/ }).click();
  server.switches.disturb({ path: "/api/v1/mail/send", status: 503 });
  await sendAndLeave("돌아가기 전에", 0);
  await page.getByRole("alert").getByText("‘돌아가기 전에’ 메일을 보내지 못했습니다.").waitFor();
});

journey("a mail stays with its writer when their only account is unlinked", async ({ open }) => {
  const page = await open("박민준", "/mail", { canLeap: true });
  await page.getByRole("button", { name: "메일 쓰기" }).click();
  await to(page).fill("partner@studio.example");
  await to(page).press("Enter");
  await body(page).fill("검토했습니다.");
  await status(page).getByText("초안 저장됨").waitFor();
  const { accounts } = await (await page.request.get("/api/v1/mail/accounts")).json();
  for (const { id } of accounts) await page.request.delete(`/api/v1/mail/accounts/${id}`);
  await page.clock.fastForward(10_000);
  await status(page).getByText("지금은 이 계정으로 보낼 수 없습니다.").waitFor();
  await body(page).press("End");
  await page.keyboard.type(" 서명본입니다.");
  await expect.poll(() => body(page).inputValue()).toBe("검토했습니다. 서명본입니다.");

  // Once it is closed, there is nothing to see but the way to link an account.
  await composer(page).getByRole("button", { name: "초안 저장 후 닫기" }).click();
  await page.getByText("메일도 Pellora에서 함께").waitFor();
});

journey("an answer stands with the mail that it answers", async ({ open, server }) => {
  for (const [person, subject] of [
    ["김서연", "예산안"],
    ["최지훈", "점심 약속"],
  ] as const) {
    server.switches.act({ person, does: "mail", to: "minjun@haeon.example", subject, text: "어떠세요?" });
  }
  const page = await open("박민준", "/mail");
  const openMail = (subject: string) => page.getByRole("button", { name: new RegExp(subject) }).click();
  await openMail("예산안");
  await page.getByRole("article").getByRole("button", { name: "답장", exact: true }).click();
  // A small laptop leaves its browser no more than this.
  await page.setViewportSize({ width: 1366, height: 650 });
  const question = await page.getByRole("article").getByText("어떠세요?").boundingBox();
  const form = await composer(page).boundingBox();
  expect((question?.y ?? 0) + (question?.height ?? 0)).toBeLessThan(form?.y ?? 0);
  await body(page).fill("좋습니다.");
  await page
    .getByRole("button", { name: "다음 메일" })
    .or(page.getByRole("button", { name: "이전 메일" }))
    .and(page.locator(":enabled"))
    .first()
    .click();
  await page.getByRole("heading", { name: "점심 약속" }).waitFor();
  await composer(page).waitFor({ state: "detached" });
  await page.getByText("최지훈 님의 메일에 답합니다").waitFor();
  await page.goBack();
  // Another mail that is being written takes the answer's place, and gives it back.
  await page.getByRole("button", { name: "메일 쓰기" }).click();
  await openMail("예산안");
  await page.getByRole("article").waitFor();
  await composer(page).getByRole("button", { name: "초안 저장 후 닫기" }).click();
  await expect.poll(() => body(page).inputValue()).toBe("좋습니다.");
  await composer(page)
    .getByRole("button", { name: /^seoyeon@.+ 제거/ })
    .waitFor();

  // Whoever has closed a mail as they were asked to is asked no longer.
  await page.getByRole("article").getByRole("button", { name: "답장", exact: true }).click();
  const request = page.getByText("작성 중인 메일을 저장 후 닫고 다시 선택해 주세요.");
  await request.waitFor();
  await composer(page).getByRole("button", { name: "초안 저장 후 닫기" }).click();
  await composer(page).waitFor({ state: "detached" });
  await request.waitFor({ state: "detached" });

  // Whoever has closed a mail begins the next at once, however long the server takes.
  await page.getByRole("button", { name: "메일 쓰기" }).click();
  await to(page).waitFor();
  await composer(page).getByLabel("메일 제목").fill("회식");
  const save = server.switches.hold({ path: "/api/v1/mail/drafts" });
  await composer(page).getByRole("button", { name: "초안 저장 후 닫기" }).click();
  await page.getByRole("button", { name: "메일 쓰기" }).click();
  await page.keyboard.type("desk@studio.example,");
  save();
  await folder(page, "임시 보관함").click();
  await page.getByRole("button", { name: "회식" }).waitFor();
  await composer(page).getByRole("button", { name: "desk@studio.example 제거" }).waitFor();
  await composer(page).getByRole("button", { name: "초안 저장 후 닫기" }).click();
  await composer(page).waitFor({ state: "detached" });

  // Whoever opens the draft and writes on at once does so until the end, also when the mail comes.
  const release = server.switches.hold({ path: "/api/v1/mail/messages/*/location" });
  await openDraft(page, "예산안");
  await body(page).waitFor();
  await page.keyboard.type(" OK");
  release();
  await page.getByRole("heading", { name: "예산안" }).waitFor();
  await page.keyboard.type(", go on");
  await expect.poll(() => body(page).inputValue()).toBe("좋습니다. OK, go on");
  await composer(page).getByRole("button", { name: "메일 보내기" }).click();
  await page.getByText("메일을 보냈습니다.").waitFor();

  // Nobody takes the word of the last mail for one of the next, which fails.
  await page.getByRole("article").last().getByRole("button", { name: "답장", exact: true }).click();
  await body(page).fill("한 가지 더요.");
  expect(await page.getByText("메일을 보냈습니다.").count()).toBe(0);
  const hearOfIt = server.switches.hold({ path: "/api/v1/mail/operations" });
  await composer(page).getByRole("button", { name: "메일 보내기" }).click();
  const queued = page.getByText("전송 대기함에 등록했습니다.");
  await queued.waitFor();
  await page.getByRole("article").last().getByRole("button", { name: "답장", exact: true }).click();
  hearOfIt();
  await queued.waitFor({ state: "detached" });
  expect(await page.getByText("메일을 보냈습니다.").count()).toBe(0);
  await composer(page).getByRole("button", { name: "초안 저장 후 닫기" }).click();

  // However many it goes to, whoever answers sees several lines of their words.
  const { accounts } = mailboxOf(server.company.personNamed("박민준"));
  const lunch = accounts.flatMap(({ mails }) => mails).find(({ subject }) => subject === "점심 약속");
  for (let guest = 0; guest < 9; guest++) lunch?.to.push({ name: "", email: `guest${guest}@studio.example` });
  await page.goto("/mail");
  await openMail("점심 약속");
  await page.getByRole("article").getByRole("button", { name: "전체 답장" }).click();
  await composer(page).getByText("guest0@studio.example").waitFor();
  const hidden = () =>
    body(page).evaluate((field) => {
      const { bottom = 0 } = field.closest("fieldset")?.getBoundingClientRect() ?? {};
      return Math.max(0, Math.round(field.getBoundingClientRect().bottom - bottom));
    });
  await expect.poll(hidden).toBeLessThan(2);
});

journey("on a phone the mail is one press away from its answer", async ({ open, server }) => {
  const write = (subject: string, text: string) =>
    server.switches.act({ person: "김서연", does: "mail", to: "minjun@haeon.example", subject, text });
  write("견적", "58만 원입니다.");
  const page = await open("박민준", "/mail", phone);
  const settings = page.getByRole("button", { name: "메일함 연동 설정" });
  await page.setViewportSize({ width: 320, height: 568 });
  await expect.poll(async () => (await settings.boundingBox())?.x).toBeLessThan(280);
  await page.setViewportSize(phone.viewport);
  await page.getByRole("button", { name: "메일 쓰기" }).tap();
  await to(page).and(page.locator(":focus")).waitFor();
  await composer(page).getByRole("button", { name: "초안 저장 후 닫기" }).tap();
  await page.getByRole("button", { name: /견적 58만/ }).tap();
  const mail = page.getByRole("article").getByText("58만 원입니다.");
  await page.getByRole("article").getByRole("button", { name: "답장", exact: true }).tap();
  await body(page).fill("알겠습니다.");
  expect(await mail.isVisible()).toBe(false);
  // Turned on its side, with its keyboard open, it still shows what one writes.
  await page.setViewportSize({ width: 844, height: 200 });
  await body(page).tap();
  await page.goBack();
  await mail.waitFor();
  await page.setViewportSize(phone.viewport);
  await composer(page).getByRole("button", { name: "작성 창 펼치기" }).tap();
  await expect.poll(() => body(page).inputValue()).toBe("알겠습니다.");

  // Phones drop the page while somebody looks at another app.
  await status(page).getByText("초안 저장됨").waitFor();
  await page.reload();
  await composer(page).getByRole("button", { name: "작성 창 펼치기" }).tap();
  await expect.poll(() => body(page).inputValue()).toBe("알겠습니다.");

  // Whoever goes on with a draft finds the mail that it answers below it, also in a long conversation.
  const other = await open("김서연", "/mail", phone);
  const talk = other.locator(".mail-thread").filter({ hasText: "풋살 모임" });
  await talk.getByRole("button", { name: "읽음으로 표시" }).tap();
  await other.getByText("작업을 메일 서버에 반영했습니다.").waitFor();
  await talk.locator(".mail-thread-open").tap();
  await other.locator(".mail-quick-answer").getByRole("button", { name: "답장", exact: true }).tap();
  await body(other).fill("저도 갑니다.");
  await status(other).getByText("초안 저장됨").waitFor();
  await composer(other).getByRole("button", { name: "초안 저장 후 닫기" }).tap();
  await other.getByRole("button", { name: "목록", exact: true }).tap();
  await other.getByRole("button", { name: "편지함 메뉴 열기" }).tap();
  await openDraft(other, "풋살 모임");
  await other.waitForURL(/message=/);
  const answered = other.locator(`#mail-${new URL(other.url()).searchParams.get("message")}`);
  await answered.locator(".mail-text").waitFor({ state: "attached" });
  await composer(other).getByRole("button", { name: "작성 창 접고 메일 보기" }).tap();
  await answered.waitFor();
  const place = await answered.locator(".mail-text").boundingBox();
  const form = await composer(other).boundingBox();
  expect(place?.y).toBeGreaterThan(0);
  expect(place?.y).toBeLessThan(form?.y ?? 0);
});

journey("on a phone the assistant goes on with a mail while one reads it", async ({ open, server }) => {
  const mail = { to: "minjun@haeon.example", subject: "견적", text: "58만 원입니다." };
  server.switches.act({ person: "김서연", does: "mail", ...mail });
  const page = await open("박민준", "/mail", phone);
  await page.getByRole("button", { name: /견적 58만/ }).tap();
  const help = page.getByRole("button", { name: "이 메일에 AI 사용" });
  const assistant = page.getByRole("complementary", { name: "메일 AI 도우미" });
  const request = assistant.getByLabel("요청 내용");
  await help.tap();

  // What goes wrong is told where the person looks, also above the bars of a browser.
  const height = 600;
  await page.setViewportSize({ width: 390, height });
  const answerAboutAnother = async (route: Route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), sourceId: randomUUID() } });
  };
  await page.route("**/mail/messages/*/ai", answerAboutAnother, { times: 1 });
  await assistant.getByRole("button", { name: "메일 요약" }).tap();
  const fault = assistant.getByRole("alert").filter({ hasText: "다른 메일에 대한 결과" });
  await fault.waitFor();
  const place = await fault.boundingBox();
  expect((place?.y ?? height) + (place?.height ?? 0)).toBeLessThanOrEqual(height);

  const release = server.switches.hold({ path: "/api/v1/mail/messages/*/ai" });
  await assistant.getByRole("button", { name: "메일 요약" }).tap();
  await request.fill("급한가요?");
  await assistant.getByRole("button", { name: "메일 AI 닫기" }).tap();
  await page.getByRole("article").getByText(mail.text).waitFor();
  release();
  await help.tap();
  await assistant.getByRole("region", { name: "메일 요약" }).waitFor();
  await expect.poll(() => request.inputValue()).toBe("급한가요?");

  // What was asked about one mail goes with no request about the next.
  await assistant.getByRole("button", { name: "메일에 질문" }).tap();
  await assistant.getByRole("region", { name: "메일에 질문" }).waitFor();
  await assistant.getByRole("button", { name: "메일 AI 닫기" }).tap();
  await page.getByRole("button", { name: "다음 메일" }).tap();
  await page.getByRole("heading", { name: mail.subject, exact: true }).waitFor({ state: "detached" });
  await help.last().tap();
  await expect.poll(() => request.inputValue()).toBe("");

  // What somebody has begun to say of a mail waits there, also when the page goes, and stands below no other one.
  await request.fill("금요일은");
  await assistant.getByRole("button", { name: "메일 AI 닫기" }).tap();
  await page.getByRole("button", { name: "이전 메일" }).tap();
  await page.getByRole("heading", { name: mail.subject, exact: true }).waitFor();
  await help.tap();
  await expect.poll(() => request.inputValue()).toBe("");
  await assistant.getByRole("button", { name: "메일 AI 닫기" }).tap();
  await page.getByRole("button", { name: "다음 메일" }).tap();
  await page.reload();
  await help.last().tap();
  await expect.poll(() => request.inputValue()).toBe("금요일은");
});
