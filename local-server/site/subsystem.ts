import { randomUUID } from "node:crypto";
import type { Subsystem } from "../core/subsystem";
import { founded } from "../seed/people";
import { adminAnnouncementRoutes } from "./admin-announcements";
import { announcementRoutes, announcementsIn } from "./announcements";
import { downloadRoutes } from "./downloads";
import { siteRoutes } from "./site";

/** What everybody sees, whatever their team: the brand, announcements, the apps. */
export const site: Subsystem = {
  routes: [...siteRoutes, ...announcementRoutes, ...adminAnnouncementRoutes, ...downloadRoutes],
  seed(company) {
    announcementsIn(company).push({
      id: randomUUID(),
      title: "오늘 22시부터 30분간 서버 점검이 있습니다",
      text: "점검 중에는 **메시지 전송이 잠시 멈출 수** 있습니다. 작성 중인 내용은 그대로 남습니다.",
      publicationState: "published",
      startsAt: null,
      endsAt: null,
      displayOrder: 0,
      backgroundColor: "#1D2433",
      textColor: "#FFFFFF",
      allowDismissal: true,
      revision: 1,
      createdAt: founded,
      updatedAt: founded,
      attachments: [],
    });
  },
};
