import { expect } from "vitest";
import { journey } from "../support/journey";

journey(
  "an administrator sets up the assistant without a key ever coming back, and switches it off",
  async ({ open, server }) => {
    const page = await open("김서연", "/admin_console/environment/local_ai");
    const press = (name: string) => page.getByRole("button", { name, exact: true }).click();
    const save = page.getByRole("button", { name: "저장", exact: true });
    const key = page.getByLabel("API 키", { exact: true });

    await key.fill("sk-a-secret");
    await key.fill("");
    await expect.poll(() => save.isDisabled()).toBe(true);

    // A look at another provider changes nothing, and above all deletes no key.
    await page.getByLabel("Claude", { exact: true }).check();
    await page.getByRole("group", { name: "AI 제공자" }).getByLabel("OpenAI", { exact: true }).check();
    expect(await save.isDisabled()).toBe(true);

    await page.getByLabel("Claude", { exact: true }).check();
    // Saving it without a key of its own would only delete the stored one.
    await save.click();
    await page.getByRole("alert").filter({ hasText: "선택한 제공자의 API 키를 입력하세요." }).waitFor();
    await press("연결 시험");
    await page.getByText("선택한 제공자의 API 키가 필요합니다.").waitFor();
    await key.fill("sk-another-secret");
    // Whoever goes on with other settings meanwhile hears all the same what came of the test.
    const answerTest = server.switches.hold({ path: "/api/v1/admin/local-ai/test" });
    await press("연결 시험");
    await page.getByRole("switch", { name: "채널 요약" }).uncheck();
    answerTest();
    await page.getByText("claude-sonnet-5 · 1,234ms").waitFor();
    await page.getByRole("switch", { name: "채널 요약" }).check();

    // The server's own key is there again once its provider is.
    const embeddings = page.getByRole("group", { name: "문서 임베딩 제공자" });
    await embeddings.getByLabel("Gemini", { exact: true }).check();
    await embeddings.getByLabel("OpenAI", { exact: true }).check();
    await press("임베딩 연결 시험");
    await page.getByText("text-embedding-3-small · 312ms · 512차원").waitFor();

    const tokens = page.getByLabel("모델 호출당 최대 출력 토큰");
    await tokens.fill("100");
    await save.click();
    await page.getByRole("alert").waitFor();
    await expect.poll(() => tokens.inputValue()).toBe("100");
    await tokens.fill("1024");
    const size = page.getByLabel("요청당 최대 입력 크기(MiB)");
    await expect.poll(() => size.inputValue()).toBe("1");
    await size.fill("");
    await size.pressSequentially("3.25");
    await page.getByRole("switch", { name: "AI 요약" }).uncheck();
    const answer = page.waitForResponse(
      (response) => response.url().endsWith("/admin/local-ai") && response.request().method() === "PATCH",
    );
    await save.click();
    await page.getByText("AI 요약 설정을 저장했습니다.").waitFor();
    const saved = await (await answer).text();
    expect(saved).not.toContain("secret");
    expect(JSON.parse(saved)).toMatchObject({ maxContextBytes: 3_407_872, apiKeySource: "database" });
    expect(await key.inputValue()).toBe("");

    // No key is sent along with the wish to have none.
    await key.fill("sk-a-third-secret");
    await page.getByLabel("저장된 API 키 삭제").check();
    expect(await key.inputValue()).toBe("");
    await save.click();
    await page.getByLabel("저장된 API 키 삭제").waitFor({ state: "detached" });
    await expect.poll(() => key.getAttribute("placeholder")).toBe("API 키 입력");

    // No server is asked with a key that somebody else has just set up for it.
    const stored = await (await page.request.get("/api/v1/admin/local-ai")).json();
    const changed = {
      ...stored,
      modelId: "claude-haiku-5",
      clearApiKey: false,
      clearDocumentEmbeddingApiKey: false,
    };
    await page.request.patch("/api/v1/admin/local-ai", { data: changed });
    await press("목록 새로고침");
    await page.getByText("다른 관리자가 방금 이 설정을 바꾸었습니다.").waitFor();

    await page.getByText("1–50 / 120").waitFor();
    // Only the page within the frame scrolls, however long it is.
    expect(await page.evaluate(() => document.documentElement.scrollHeight - innerHeight)).toBe(0);
    // Whoever searches or limits people does not save the settings on the way.
    const search = page.getByRole("searchbox", { name: "사용자 이름 또는 이메일 검색" });
    await page.getByLabel("요청당 최대 메시지").fill("500");
    await page.getByRole("switch", { name: "데일리 리캡" }).press("Enter");
    await search.fill("seoyeon@");
    await search.press("Enter");
    await page.getByText("1–1 / 1").waitFor();
    await search.fill("");
    await page.getByText("1–50 / 120").waitFor();

    await page.getByRole("switch", { name: "데일리 리캡" }).uncheck();
    await press("기능 정책 저장");
    await page.getByText("AI 기능 정책을 저장했습니다.").waitFor();
    const designers = page.getByRole("group", { name: "디자이너" });
    await designers.getByLabel("제한 방식").selectOption("일일 요청 횟수");
    await designers.getByLabel("일일 한도").fill("30");
    // A search asks before it takes away what was typed in the list.
    page.once("dialog", (question) => void question.dismiss());
    await page.getByRole("searchbox", { name: "그룹 검색" }).fill("개발");
    await page.getByRole("searchbox", { name: "그룹 검색" }).press("Enter");
    await designers.getByLabel("일일 한도").press("Enter");
    await page.getByText("30 회/일").waitFor();
    await expect.poll(() => save.isEnabled()).toBe(true);

    page.once("dialog", (question) => void question.accept());
    await press("Pellora로 돌아가기");
    await page.getByRole("textbox", { name: "메시지 보내기" }).waitFor();
    await expect.poll(() => page.getByRole("button", { name: "AI 도우미" }).isDisabled()).toBe(true);
  },
);

journey("the permissions of the assistant lead back to its settings", async ({ open }) => {
  const page = await open("김서연", "/admin_console/environment/local_ai");
  await page.getByRole("link", { name: "역할별 권한 설정" }).click();
  await page.waitForURL("**/system_roles");
  await page.goBack();
  const tokens = page.getByLabel("모델 호출당 최대 출력 토큰");
  await tokens.fill("2048");
  const questions: string[] = [];
  page.on("dialog", (question) => {
    questions.push(question.message());
    void question.dismiss();
  });
  await page.goForward();
  await expect.poll(() => questions.length).toBe(1);
  await page.waitForURL("**/local_ai");
  expect(await tokens.inputValue()).toBe("2048");
});
