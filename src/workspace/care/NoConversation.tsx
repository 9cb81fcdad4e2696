/*
 * Offers an empty state when the team's bootstrap lists no conversation and none is open, with a
 * button to browse channels unless it is an onboarding team.
 */
import { useCore, useSlice } from "../../core/context";
import { isOnboardingTeam } from "../../core/team/team";
import { useTranslate } from "../../language/useTranslate";
import { browseChannels } from "../../panels/channels/feature";
import { Button } from "../../ui/Button";
import { EmptyState } from "../../ui/EmptyState";

/** Stands where a conversation would, for whoever has none in this team: a phone shows nothing else. */
export function NoConversation() {
  const t = useTranslate();
  const core = useCore();
  const isOpen = useSlice(({ view }) => view.conversation !== undefined);
  // Channels and direct messages count together: 0 channels and 1 direct message make 1, so
  // nothing is drawn.
  const hasNone = useSlice(
    ({ team: { bootstrap } }) => bootstrap.channels.length + bootstrap.directMessages.length === 0,
  );
  const canBrowse = useSlice(({ team }) => !isOnboardingTeam(team.bootstrap));
  if (isOpen || !hasNone) return null;
  return (
    <EmptyState icon="message" title={t("이 팀에서 참여 중인 대화가 없습니다.")}>
      {canBrowse && <Button onClick={() => browseChannels(core)}>{t("채널 보기")}</Button>}
    </EmptyState>
  );
}
