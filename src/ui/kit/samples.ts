/*
 * Made-up people and files that the samples share, picked to try long names, mixed scripts, a bot
 * and each presence.
 */
import type { Person } from "../PersonAvatar";

/**
 * Order and ids both count: the first three are active, away and offline for the avatars, and the
 * lists single out "u1", "u2" and "u5".
 */
export const people: readonly (Person & { presence: "active" | "away" | "offline"; title: string })[] = [
  { id: "u1", displayName: "김서연", presence: "active", title: "플랫폼 엔지니어" },
  {
    id: "u2",
    displayName: "Maximiliane Featherstonehaugh-Oyelaran",
    presence: "away",
    title: "Design systems",
  },
  { id: "u3", displayName: "박도윤", presence: "offline", title: "고객 지원 · 온콜 담당" },
  { id: "u4", displayName: "배포 알림", kind: "bot", presence: "offline", title: "@deploy-bot" },
  { id: "u5", displayName: "이하준", presence: "active", title: "재무" },
];

/**
 * The image is inside the address itself, so the thumbnail needs no server.
 */
export const picture = {
  id: "f1",
  fileName: "launch.png",
  contentType: "image/png",
  url: "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 4 4'%3E%3Cpath fill='%232f6ea8' d='M0 0h4v4H0z'/%3E%3Cpath fill='%23f2c14e' d='M2 1h1v1H2z'/%3E%3Cpath fill='%233f7d68' d='M0 3l1-1 1 1 1-1 1 1v1H0z'/%3E%3C/svg%3E",
  securityScanStatus: "clean",
} as const;

/**
 * No image type, so it shows the thumbnail of another kind of file.
 */
export const sheet = {
  id: "f2",
  fileName: "2026년 1분기 예산안 최종(수정).xlsx",
  contentType: "application/vnd.ms-excel",
  url: "#",
  securityScanStatus: "clean",
} as const;
