import { useEffect, useEffectEvent } from "react";
import { getChannelManagement, listManagedChannels } from "../../api/conversations";
import { HttpError } from "../../api/request";
import { isGone } from "../../api/unanswered";
import type { Channel, ChannelManagement } from "../../contracts/conversations";
import { useCore, useSlice } from "../../core/context";
import { findChannel } from "../../core/team/team";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { useActionLine } from "../../ui/useActionLine";
import { useAnswer } from "../../ui/useAnswer";
import { getChannelDetails } from "./channel-details";
import { applyChannelChange } from "./channels";

const refusals: Readonly<Record<string, KnownText>> = {
  CHANNEL_NAME_EXISTS: "이미 사용 중인 채널 ID입니다.",
  CHANNEL_MANAGER_SELF_CHANGE: "내 관리자 권한은 다른 관리자가 변경해야 합니다.",
  CHANNEL_REQUIRES_MANAGER: "채널에는 관리자가 한 명 이상 필요합니다.",
};

function describeFailure(error: unknown): KnownText {
  if (isGone(error)) return "채널 또는 구성원을 찾을 수 없습니다. 목록을 다시 확인해 주세요.";
  const code = error instanceof HttpError ? error.code : "";
  return (Object.hasOwn(refusals, code) && refusals[code]) || "채널 설정을 변경하지 못했습니다.";
}

const describeChannel = (channel: Channel | undefined) =>
  channel && JSON.stringify([getChannelDetails(channel), channel.archivedAt, channel.memberCount]);

/**
 * The channels that the person manages, one of them in full, and its changes, each in its turn. Where they do not manage the open
 * one, it is the first of the others; whoever has come for a certain one gets no other in its place.
 */
export function useChannelManagement(namedId: string | undefined, openId: string | undefined) {
  const t = useTranslate();
  const core = useCore();
  // Whoever comes for another channel gets the list anew.
  const list = useAnswer(`for ${namedId ?? openId}`, listManagedChannels);
  const channels = list.lastAnswer;
  const wanted = channels?.find(({ id }) => id === (namedId ?? openId));
  const selectedId = (wanted ?? (namedId === undefined ? channels?.[0] : undefined))?.id;
  const details = useAnswer(selectedId, (_, id) => getChannelManagement(id));
  const management = details.answer;

  // The lists beside this dialog hear of what another manager changes meanwhile.
  const heard = useSlice(({ team }) => describeChannel(findChannel(team.bootstrap, selectedId)));
  const renew = useEffectEvent(() => {
    if (management && describeChannel(management.channel) !== heard) details.reload();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only news are a reason to ask again
  useEffect(() => renew(), [heard]);

  // The same may be changed in another channel while the first still waits.
  const nameChange = (what: string) => `${selectedId} ${what}`;
  const change = useActionLine(
    (name: string, _request: () => Promise<ChannelManagement>, _of: Channel | undefined) => name,
    async (_name, request) => {
      const answer = await request().catch((error) => {
        // Whoever or whatever is gone goes here, too.
        if (isGone(error)) details.reload();
        throw error;
      });
      const { channel } = answer;
      details.update((shown) => (shown.channel.id === channel.id ? answer : shown));
      list.update((all) => all.map((one) => (one.id === channel.id ? channel : one)));
      applyChannelChange(core, answer);
      core.speak(t("변경사항을 저장했습니다."));
    },
    // Beside another channel that is selected by then, or soon after, it would be told of that one.
    (error, _name, _request, of) => [of?.displayName, t(describeFailure(error))].filter(Boolean).join(" · "),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: a failure is about the channel that was selected then
  useEffect(() => change.setError(undefined), [selectedId]);

  function findLoadFailure() {
    if (details.failure) {
      return { text: t("채널 관리 정보를 불러오지 못했습니다."), retry: details.reload };
    }
    return list.failure && { text: t("관리할 채널을 불러오지 못했습니다."), retry: list.reload };
  }

  return {
    channels: channels?.map((one) => (one.id === management?.channel.id ? management.channel : one)),
    selectedId,
    /** The selected channel in full; undefined until loaded. */
    management,
    /** Whether a change of this part of the selected channel, or any, is under way or waits for its turn. */
    isBusy: (what?: string) => change.isBusy(what && nameChange(what)),
    /** Why the latest changes failed. */
    error: change.error,
    /** What could not be loaded, and the way to try again. */
    loadFailure: findLoadFailure(),
    /** Changes a part of the selected channel: a member by their id, or whatever else has a name. */
    change: (what: string, request: () => Promise<ChannelManagement>) =>
      void change.run(nameChange(what), request, management?.channel),
  };
}
