import * as z from "zod/mini";
import { checked, DateTime, text } from "../contracts/fields";
import { findNativeServer, forgetNativeServer } from "./android";
import { getNativeErrorCode, getNativePlugin } from "./native-plugins";
import { pause } from "./pause";

export const authModuleMissingMessage =
  "앱의 인증 모듈을 불러오지 못했습니다. 최신 Android 앱으로 업데이트해 주세요. 작성 중인 내용은 유지됩니다.";
export const outboxStorageFailedMessage =
  "앱의 전송함 저장소를 열지 못했습니다. 최신 Android 앱으로 업데이트한 뒤 다시 시도해 주세요. 앱 데이터는 삭제하지 마세요.";
export const signedOutMessage = "로그인이 만료되었습니다. 다시 로그인하세요.";
const foreignSessionMessage = "앱과 웹의 계정 또는 팀이 일치하지 않습니다. 앱을 다시 열어 주세요.";

/** The app cannot do what was asked of it until the person has updated it. */
export class OutdatedAppError extends Error {
  constructor(
    readonly text: typeof authModuleMissingMessage | typeof outboxStorageFailedMessage,
    cause: unknown,
  ) {
    super(text, { cause });
  }
}

/** The page's person is not signed in to the app, or is in another team there: only the app's own screens mend that. */
export class ForeignSessionError extends Error {
  constructor(readonly text: typeof signedOutMessage | typeof foreignSessionMessage) {
    super(text);
  }
}

const ScopeId = z.nullable(text(1, 128));

const NativeSessionState = checked(
  z.strictObject({
    serverId: z.uuid(),
    authenticated: z.boolean(),
    online: z.boolean(),
    accessExpiresAt: z.nullable(DateTime),
    userId: ScopeId,
    accountId: ScopeId,
    organizationId: ScopeId,
  }),
  z.refine(
    ({ authenticated, userId, accountId, organizationId }) =>
      [userId, accountId, organizationId].every((id) => (id !== null) === authenticated),
    "Invalid native authentication scope",
  ),
  z.refine(
    ({ online, authenticated, accessExpiresAt }) => !online || (authenticated && accessExpiresAt !== null),
    "Online authentication requires an expiry",
  ),
  z.refine(
    ({ online, accessExpiresAt }) => online || accessExpiresAt === null,
    "Offline authentication cannot expose access",
  ),
);
export type NativeSessionState = z.infer<typeof NativeSessionState>;

export function parseNativeSessionState(value: unknown): NativeSessionState {
  const state = NativeSessionState.safeParse(value);
  if (!state.success) throw new Error("앱의 보안 세션 상태가 올바르지 않습니다.", { cause: state.error });
  return state.data;
}

/** The server's id, once the app has confirmed that it is signed in as the same person in the same team. */
export async function verifyNativeSession(user: {
  id: string;
  accountId?: string;
  organizationId: string;
}): Promise<string> {
  const serverId = findNativeServer();
  if (serverId === undefined) throw new Error("앱의 보안 세션을 확인하지 못했습니다.");

  const answer = await getNativePlugin("MobileAuth")
    .getSessionState({ serverId })
    .catch((error) => {
      if (getNativeErrorCode(error) !== "UNIMPLEMENTED") throw error;
      throw new OutdatedAppError(authModuleMissingMessage, error);
    });
  const state = parseNativeSessionState(answer);
  const isSame =
    state.authenticated &&
    state.serverId === serverId &&
    state.userId === user.id &&
    state.accountId === (user.accountId ?? user.id) &&
    state.organizationId === user.organizationId;
  if (!isSame) throw new ForeignSessionError(state.authenticated ? foreignSessionMessage : signedOutMessage);
  return serverId;
}

/** Asks again, three times at most, where the app is busy with another request about its session. */
async function whenFree(ask: () => Promise<unknown>): Promise<void> {
  for (let attempt = 1; ; attempt += 1) {
    try {
      await ask();
      return;
    } catch (error) {
      if (getNativeErrorCode(error) !== "MOBILE_AUTH_BUSY" || attempt === 3) throw error;
      await pause(250 * attempt);
    }
  }
}

/** Takes the app's own session to the team that the web client has switched to. */
export async function switchNativeTeam(teamId: string): Promise<void> {
  const serverId = findNativeServer();
  if (serverId === undefined) return;
  await whenFree(() => getNativePlugin("MobileAuth").switchTeam({ serverId, teamId }));
}

/** Leaves for the app's own screens when nobody is signed in there; false where somebody is. */
export async function openAppSignIn(): Promise<boolean> {
  const serverId = findNativeServer();
  const plugin = getNativePlugin("MobileAuth");
  const state = serverId === undefined ? undefined : await plugin.getSessionState({ serverId });
  if (state !== undefined && parseNativeSessionState(state).authenticated) return false;
  await plugin.returnToBootstrap();
  return true;
}

/** Signs the app out of the server as well; when that fails, the tab still belongs to it. */
export async function logoutNativeSession(): Promise<void> {
  const serverId = findNativeServer();
  if (serverId === undefined) return;
  await whenFree(() => getNativePlugin("MobileAuth").logout({ serverId }));
  forgetNativeServer();
}
