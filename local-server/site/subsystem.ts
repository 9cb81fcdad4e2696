/*
 * Joins the routes of the site and fills the board with four sample announcements: one on show, a
 * draft, one whose time is over and one that is archived.
 */
import { randomUUID } from "node:crypto";
import type { Announcement } from "../../src/contracts/announcements";
import type { Subsystem } from "../core/subsystem";
import { adminAnnouncementRoutes } from "./admin-announcements";
import { announcementRoutes, announcementsIn } from "./announcements";
import { downloadRoutes } from "./downloads";
import { siteRoutes } from "./site";

/** What everybody sees, whatever their team: the brand, announcements, the apps. */
export const site: Subsystem = {
  routes: [...siteRoutes, ...announcementRoutes, ...adminAnnouncementRoutes, ...downloadRoutes],
  seed(company) {
    // A day has 86,400,000 milliseconds. The dates count back from the start, so the samples keep
    // their states whenever the server is run.
    const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();
    // The extra fields are spread last so that they win over the defaults. Entries go straight
    // into the list, without save, so nobody is told and the revision is set to 1 by hand.
    const add = (title: string, text: string, changedAt: string, more: Partial<Announcement> = {}) =>
      announcementsIn(company).push({
        id: randomUUID(),
        title,
        text,
        publicationState: "published",
        startsAt: null,
        endsAt: null,
        displayOrder: 0,
        backgroundColor: "#1D2433",
        textColor: "#FFFFFF",
        allowDismissal: true,
        revision: 1,
        createdAt: changedAt,
        updatedAt: changedAt,
        attachments: [],
        ...more,
      });
    add(
      "오늘 22시부터 30분간 서버 점검이 있습니다",
      "점검 중에는 **메시지 전송이 잠시 멈출 수** 있습니다. 작성 중인 내용은 그대로 남습니다.",
      company.startedAt,
    );
    // Only administrators see what is not yet or no longer on the board.
    add("상반기 워크숍 참가 신청을 받습니다", "장소가 정해지면 올립니다.", daysAgo(2), {
      publicationState: "draft",
      backgroundColor: "#1F7A47",
    });
    // It is still published but ended 26 days ago, so activeBoard leaves it out because of its
    // time and not its state.
    add("본사 3층 회의실 공사 안내", "공사 중에는 5층 회의실을 이용해 주세요.", daysAgo(40), {
      startsAt: daysAgo(40),
      endsAt: daysAgo(26),
      backgroundColor: "#9A5B00",
    });
    add("연말 정산 서류 제출", "경영지원실로 보내 주세요.", daysAgo(320), { publicationState: "archived" });
  },
};
