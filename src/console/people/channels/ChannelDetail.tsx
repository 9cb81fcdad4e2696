/*
 * Shows the figures of one channel and lets its visibility and archive state be changed. There is
 * no draft: each choice is sent at once through the action of the page. The record that comes back
 * goes up through onChange, and the controls show the new state when it returns as the channel
 * prop.
 */
import { getAdminChannel, updateAdminChannel } from "../../../api/console/channels";
import { doOnce } from "../../../api/unanswered";
import type { AdminChannel, AdminChannelUpdate } from "../../../contracts/console/channels";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { SelectField } from "../../../ui/SelectField";
import { Tag } from "../../../ui/Tag";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleFigures } from "../../frame/ConsoleFigures";
import { formatConsoleDateTime } from "../../frame/console-texts";
import type { ConsoleAction } from "../../frame/useConsoleAction";

interface ChannelDetailProps {
  channel: AdminChannel;
  action: ConsoleAction;
  onChange: (channel: AdminChannel) => void;
}

export function ChannelDetail({ channel, action: { run, isBusy }, onChange }: ChannelDetailProps) {
  const t = useTranslate();
  const language = useLanguage();
  const { id, organization, archivedAt } = channel;
  const isArchived = archivedAt !== null;
  // Made of the channel and the kind of work, so the controls here lock for a change of these
  // settings and not for work under another key.
  const key = `${id} settings`;
  const busy = isBusy(key);
  const change = (changes: AdminChannelUpdate) =>
    void run(
      async () => {
        // Tells doOnce whether the change is already in place. A setting that is not being changed
        // takes its current value as default and so always agrees. For { archived: true }, only
        // archivedAt counts: the record is returned if it is set, and undefined if it is null.
        const findDone = async () => {
          const now = await getAdminChannel(id);
          const { visibility = now.visibility, archived = now.archivedAt !== null } = changes;
          return visibility === now.visibility && archived === (now.archivedAt !== null) ? now : undefined;
        };
        // The record comes from the update or from findDone, and either one is the channel after
        // the change.
        onChange(await doOnce(() => updateAdminChannel(id, changes), findDone));
      },
      {
        of: `#${channel.displayName}`,
        codes: { ONBOARDING_CHANNEL_REQUIRED: "온보딩 채널은 신규 로그인을 위해 보관할 수 없습니다." },
        otherwise: "채널 설정을 변경하지 못했습니다.",
      },
      key,
    );
  // An archived channel has its visibility locked until it is restored. The onboarding rule holds
  // only for archiving, so a channel of that kind that is already archived can still be restored.
  return (
    <ConsoleCard
      title={`#${channel.displayName}`}
      description={`${organization.name} · ~${channel.name}`}
      headerEnd={<Tag kind={isArchived ? "plain" : "success"}>{t(isArchived ? "보관됨" : "사용 중")}</Tag>}
    >
      <ConsoleFigures
        figures={[
          [t("소속 팀"), organization.name],
          [t("구성원"), channel.memberCount.toLocaleString()],
          [t("메시지"), channel.messageCount.toLocaleString()],
          [t("최근 활동"), formatConsoleDateTime(t, channel.lastActivityAt, language)],
        ]}
      />
      <div className="channel-settings">
        <SelectField
          label={t("공개 범위")}
          options={[
            { value: "public", label: t("공개") },
            { value: "private", label: t("비공개") },
          ]}
          value={channel.visibility}
          disabled={busy || isArchived}
          onChange={(visibility) => change({ visibility })}
        />
        <Button
          data-subject={`${id} ${archivedAt}`}
          disabled={busy || (!isArchived && organization.kind === "onboarding")}
          onClick={() => change({ archived: !isArchived })}
        >
          {t(isArchived ? "채널 복원" : "채널 보관")}
        </Button>
      </div>
    </ConsoleCard>
  );
}
