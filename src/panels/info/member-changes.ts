import { HttpError } from "../../api/request";
import type { ChannelMember } from "../../contracts/conversations";
import type { KnownText } from "../../language/texts";

const refusals: Readonly<Record<string, KnownText>> = {
  CHANNEL_MANAGER_SELF_CHANGE: "내 관리자 권한은 다른 관리자가 변경해야 합니다.",
  CHANNEL_REQUIRES_MANAGER: "채널에는 관리자가 한 명 이상 필요합니다.",
  CHANNEL_ARCHIVED: "보관된 채널은 복원한 뒤 구성원을 변경할 수 있습니다.",
};

/** Why a member could not be changed, in Korean. */
export function describeChannelMemberError(error: unknown): KnownText {
  if (error instanceof HttpError) {
    const refusal = Object.hasOwn(refusals, error.code) ? refusals[error.code] : undefined;
    if (refusal) return refusal;
    if (error.status === 403) {
      return "채널 구성원을 관리할 권한이 없습니다. 권한이 변경되었는지 확인해 주세요.";
    }
    if (error.status === 404) return "채널 또는 구성원을 찾을 수 없습니다. 목록을 다시 확인해 주세요.";
  }
  return "채널 구성원을 변경하지 못했습니다.";
}

/** Why a member's role and place are fixed, in Korean; undefined where they are not. */
export function findBlockReason(
  { user, role }: ChannelMember,
  currentUserId: string,
  managerCount: number,
): KnownText | undefined {
  if (user.id === currentUserId) return refusals.CHANNEL_MANAGER_SELF_CHANGE;
  return role === "manager" && managerCount <= 1 ? refusals.CHANNEL_REQUIRES_MANAGER : undefined;
}
