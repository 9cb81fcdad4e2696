import type { Page } from "playwright-core";
import { conversationsIn } from "../../local-server/conversation/conversation";
import type { LocalServer } from "../../local-server/server";
import { journey } from "../support/journey";

/** The address of the conversation that only these two are in. */
function findDirectMessage({ company }: LocalServer, ...names: string[]): string {
  const accounts = new Set(names.map((name) => company.personNamed(name).accountId));
  const found = [...conversationsIn(company).values()].find(
    ({ kind, seats }) =>
      kind === "direct" &&
      seats.size === accounts.size &&
      [...seats.keys()].every((userId) => accounts.has(company.user(userId).accountId)),
  );
  if (found === undefined) throw new Error(`${names.join(" and ")} have no direct message`);
  return `/dm/${found.id}`;
}

/** Waits until somebody else's picture moves on this page. */
const seesPicture = (page: Page) =>
  page.waitForFunction(() => {
    const video = document.querySelector<HTMLVideoElement>('video[aria-label="상대방 화면"]');
    return video !== null && video.videoWidth > 0 && video.currentTime > 0.5;
  });

journey("two people see and hear each other until one of them hangs up", async ({ open, server }) => {
  const path = findDirectMessage(server, "김서연", "최지훈");
  const media = { permissions: ["camera", "microphone"] };
  const [seoyeon, jihun] = await Promise.all([open("김서연", path, media), open("최지훈", path, media)]);
  await seoyeon.getByRole("button", { name: "화상 통화" }).click();
  await jihun.getByRole("button", { name: "수락" }).click();
  await Promise.all([seesPicture(seoyeon), seesPicture(jihun)]);
  await seoyeon.getByText("통화 중", { exact: true }).waitFor();
  await jihun.getByRole("button", { name: "통화 종료" }).click();
  await seoyeon.getByRole("region", { name: "통화" }).waitFor({ state: "detached" });
});
