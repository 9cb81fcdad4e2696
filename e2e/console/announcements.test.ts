import { expect } from "vitest";
import { journey, phone } from "../support/journey";
import { loseAnswer } from "../support/lose-answer";

journey(
  "an announcement is written, published and changed by two administrators",
  async ({ open, server }) => {
    const path = "/admin_console/site_config/announcement_banner";
    const page = await open("김서연", path);
    const save = () => page.getByRole("button", { name: "변경사항 저장" }).click();
    await page.getByRole("button", { name: "새 공지 작성" }).click();
    await page.locator("input:focus").fill("사옥 이전 안내");
    await page.getByLabel("공지 본문").fill("새 주소를 확인하세요.");
    // It is made once, and the next change is nobody else's, though neither answer has come.
    await loseAnswer(page, "**/admin/announcements");
    await page.getByRole("button", { name: "공지 만들기" }).click();
    await page.getByText("새 공지를 만들었습니다.").waitFor();
    await loseAnswer(page, "**/admin/announcements/*");
    await page.getByLabel("롤링 순서").fill("3");
    await page.getByLabel("롤링 순서").press("Enter");
    await page.getByText("공지 내용을 저장했습니다.").waitFor();

    // An attached file leaves alone what is being changed, also when it arrives after somebody has saved.
    await page.getByLabel("게시 상태").selectOption("게시");
    await page.getByLabel("배경색 HEX 값").fill("#ffff00");
    await expect.poll(() => page.getByLabel("글자색 HEX 값").inputValue()).toBe("#000000");
    const attach = async (name: string) => {
      const [chooser] = await Promise.all([
        page.waitForEvent("filechooser"),
        page.getByRole("button", { name: "파일 첨부" }).click(),
      ]);
      await chooser.setFiles({ name, mimeType: "text/plain", buffer: Buffer.from("지하철 2호선") });
    };
    const release = server.switches.hold({ path: "/api/v1/admin/announcements/*/attachments" });
    await attach("약도.txt");
    await save();
    await page.getByRole("button", { name: "저장 중…" }).waitFor();
    release();
    await page.getByText("공지 내용을 저장했습니다.").waitFor();

    const member = await open("박민준", "/channels/general");
    await member.getByRole("button", { name: /^사옥 이전 안내/ }).click();
    await member.getByRole("link", { name: /약도\.txt/ }).waitFor();

    // Whoever comes second opens the other's text before changing it. A phone has room for that, too.
    const other = await open("김서연", path, phone);
    const entry = (from: typeof page) =>
      from.getByRole("region", { name: "공지 배너" }).getByRole("button", { name: /^사옥 이전 안내/ });
    await other.getByRole("button", { name: "새 공지 작성" }).click();
    const text = other.getByLabel("공지 본문");
    await expect.poll(async () => (await text.boundingBox())?.y).toBeLessThan(600);
    expect((await text.boundingBox())?.width).toBeGreaterThan(280);
    // The bar with the button covers no field that somebody comes to.
    const order = other.getByLabel("롤링 순서");
    await order.focus();
    const isInSight = await order.evaluate((field) => {
      const { x, y } = field.getBoundingClientRect();
      return document.elementFromPoint(x + 9, y + 9) === field;
    });
    expect(isInSight).toBe(true);
    await entry(other).click();
    await page.getByLabel("공지 본문").fill("주차장은 지하 2층입니다.");
    await text.fill("이전이 한 주 미뤄졌습니다.");
    await other.getByRole("button", { name: "변경사항 저장" }).click();
    await other.getByText("공지 내용을 저장했습니다.").waitFor();
    await attach("주차장.txt");
    await page.getByText("1개 첨부 파일을 등록했습니다.").waitFor();
    await save();
    await page.getByText("다른 관리자가 먼저 수정했습니다.").waitFor();
    await expect.poll(() => page.getByLabel("공지 본문").inputValue()).toBe("주차장은 지하 2층입니다.");
    page.once("dialog", (dialog) => void dialog.accept());
    await entry(page).click();
    await expect.poll(() => page.getByLabel("공지 본문").inputValue()).toBe("이전이 한 주 미뤄졌습니다.");
    // Whoever has not begun to write goes on from what others have made of it, however old the list is.
    await entry(other).click();
    await other.getByText("주차장.txt").waitFor();
    await text.fill("이전이 두 주 미뤄졌습니다.");
    await other.getByRole("button", { name: "변경사항 저장" }).click();
    await other.getByText("공지 내용을 저장했습니다.").waitFor();
    await expect.poll(() => page.getByLabel("공지 본문").inputValue()).toBe("이전이 두 주 미뤄졌습니다.");
    await page.getByRole("button", { name: "보관", exact: true }).click();
    // What has become of the press is told in sight of it, however long the form is.
    const told = page.getByText("공지를 보관했습니다.");
    await expect.poll(async () => (await told.boundingBox())?.y).toBeLessThan(720);

    // What one of them publishes stands in the other's list, too.
    await page.getByRole("button", { name: "새 공지 작성" }).click();
    await page.locator("input:focus").fill("주차장 공사");
    await page.getByLabel("공지 본문").fill("지하 1층을 쓰세요.");
    await page.getByLabel("게시 상태").selectOption("게시");
    await page.getByRole("button", { name: "공지 만들기" }).click();
    await other
      .getByRole("region", { name: "공지 배너" })
      .getByRole("button", { name: /^주차장 공사/ })
      .waitFor();
  },
);
