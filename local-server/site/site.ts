/*
 * Gathers sign-in settings, branding, banner, board and app version into one answer that needs no
 * session. The parts are read at the time of the request, so a change shows in the next answer
 * without a restart.
 */
import { Meta } from "../../src/contracts/site";
import { openRoute, type Route } from "../core/route";
import { entranceOf } from "../sign-in/entrance";
import { activeBoard, banner } from "./announcements";
import { branding, brandingRoutes } from "./branding";
import { appVersion } from "./downloads";

export const siteRoutes: readonly Route[] = [
  ...brandingRoutes,
  openRoute("GET", "/meta", (call) => {
    const { company } = call;
    return call.answer(Meta, {
      ...entranceOf(company),
      fileStorageEnabled: true,
      desktop: { latestVersion: appVersion },
      branding: branding.of(company),
      announcementBanner: banner.of(company),
      announcementBoard: activeBoard(company),
    });
  }),
];
