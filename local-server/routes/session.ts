import { deleteCookie, setCookie } from "hono/cookie";
import * as z from "zod";
import { Bootstrap, Me, PresenceMap, PresenceQuery } from "../../src/contracts/account";
import { IdString } from "../../src/contracts/fields";
import { Meta } from "../../src/contracts/site";
import { type OpenCall, openRoute, type Route, route } from "../http/route";
import { toBootstrap } from "../state/bootstrap";
import { toMe } from "../state/people";
import { presenceOf } from "../state/presence";
import { endSessions, openSession, sessionCookie } from "../state/sessions";

const branding = {
  serviceName: "Pellora",
  siteDescription: "",
  brandMark: "P",
  onboardingName: "Pellora 온보딩",
  customBrandingEnabled: false,
  brandText: "",
  brandImageUpdatedAt: null,
  askCommunityEnabled: false,
  communityLink: "",
  helpLink: "/manual",
  termsLink: "",
  privacyLink: "",
  aboutLink: "",
  forgotPasswordLink: "",
  reportProblemLink: "",
  appDownloadLink: "/downloads",
  androidAppDownloadLink: "",
  iosAppDownloadLink: "",
  faviconUpdatedAt: null,
  updatedAt: null,
};

function signIn({ company, http }: OpenCall, accountId: string): void {
  const session = openSession(company, accountId, http.req.header("user-agent") ?? "");
  setCookie(http, sessionCookie, session.token, { httpOnly: true, sameSite: "Lax", path: "/" });
}

export const sessionRoutes: Route[] = [
  openRoute("GET", "/meta", (call) =>
    call.answer(Meta, {
      authMode: "development",
      fileStorageEnabled: true,
      branding,
      registration: { localLoginEnabled: false, localSignupEnabled: false, invitationSignupEnabled: false },
      announcementBanner: {
        enabled: false,
        title: "",
        text: "",
        backgroundColor: "#1D2433",
        textColor: "#FFFFFF",
        allowDismissal: true,
        revision: 0,
        updatedAt: null,
        attachments: [],
      },
    }),
  ),
  openRoute("POST", "/dev/session", async (call) => {
    const { userId } = await call.body(z.object({ userId: IdString }));
    signIn(call, call.company.user(userId).accountId);
    return call.done();
  }),
  openRoute("GET", "/session", (call) => {
    const { session } = call;
    return call.answer(
      z.discriminatedUnion("authenticated", [
        z.object({ authenticated: z.literal(false) }),
        z.object({ authenticated: z.literal(true), userId: z.string() }),
      ]),
      session ? { authenticated: true, userId: session.user.id } : { authenticated: false },
    );
  }),
  route("DELETE", "/session", (call) => {
    endSessions(call.company, (session) => session === call.session);
    deleteCookie(call.http, sessionCookie);
    return call.done();
  }),
  route("GET", "/bootstrap", (call) => call.answer(Bootstrap, toBootstrap(call.company, call.session.user))),
  route("GET", "/me", (call) => call.answer(Me, toMe(call.company, call.session.user))),
  route("GET", "/presence", (call) => {
    const { userIds } = call.query(PresenceQuery);
    const known = userIds.filter((id) => call.company.users.get(id)?.teamId === call.session.teamId);
    const presence = known.map((id) => [id, presenceOf(call.company, call.company.user(id).accountId)]);
    return call.answer(PresenceMap, { presence: Object.fromEntries(presence) });
  }),
  route("POST", "/presence/heartbeat", (call) => {
    call.session.person.lastActiveAt = call.company.now();
    return call.done();
  }),
  route("POST", "/realtime/reclaim", async (call) => {
    const { clientInstanceId } = await call.body(z.object({ clientInstanceId: IdString }));
    const reclaimed = call.backend.realtime.reclaim(call.session.accountId, clientInstanceId);
    return call.answer(z.object({ reclaimed: z.boolean() }), { reclaimed });
  }),
];
