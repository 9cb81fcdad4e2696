import "./ChannelManagementDialog.css";
import type { ChannelManagement } from "../../contracts/conversations";
import { useTranslate } from "../../language/useTranslate";
import { Dialog } from "../../ui/Dialog";
import { EmptyState } from "../../ui/EmptyState";
import { Loading } from "../../ui/Loading";
import { SelectField } from "../../ui/SelectField";
import { ArchiveSection } from "./ArchiveSection";
import { ChannelDetailsForm } from "./ChannelDetailsForm";
import { ManagedMembers } from "./ManagedMembers";
import { ManagementSection } from "./ManagementSection";
import { useChannelManagement } from "./useChannelManagement";

interface ChannelManagementDialogProps {
  currentUserId: string;
  /** The channel to show; the first of those that the person manages unless it is one of them. */
  initialChannelId: string | undefined;
  onChannelChanged: (answer: ChannelManagement) => void;
  /** The person wants another channel: it is shown once it has become `initialChannelId`. */
  onSelectedChannel: (channelId: string) => void;
  onClose: () => void;
}

/** All settings of the channels that a person manages. */
export function ChannelManagementDialog({
  currentUserId,
  initialChannelId,
  onChannelChanged,
  onSelectedChannel,
  onClose,
}: ChannelManagementDialogProps) {
  const t = useTranslate();
  const { channels, selectedId, management, isBusy, error, change } = useChannelManagement({
    wantedId: initialChannelId,
    onChannelChanged,
  });
  const shared = { isBusy, onChange: change };
  return (
    <Dialog
      escape="workspace"
      size="large"
      eyebrow={t("대화 공간 설정")}
      title={t("채널 관리")}
      error={error}
      onClose={onClose}
    >
      <div className="channel-management">
        {!channels && !error && <Loading text={t("관리할 채널을 불러오는 중…")} />}
        {channels?.length === 0 && (
          <EmptyState icon="settings" title={t("관리 권한이 있는 채널이 없습니다.")} />
        )}
        {channels && selectedId !== undefined && (
          <SelectField
            label={t("관리할 채널")}
            options={channels.map(({ id, displayName, archivedAt }) => ({
              value: id,
              label: archivedAt === null ? displayName : `${displayName} · ${t("보관됨")}`,
            }))}
            value={selectedId}
            onChange={onSelectedChannel}
          />
        )}
        {selectedId !== undefined && !management && !error && (
          <Loading text={t("채널 정보를 불러오는 중…")} shape="people" />
        )}
        {management && (
          <>
            <ManagementSection
              title={t("채널 정보")}
              description={t("채널 이름과 ID를 변경합니다.")}
              mark={management.channel.archivedAt === null ? undefined : t("보관됨")}
            >
              <ChannelDetailsForm key={selectedId} channel={management.channel} {...shared} />
            </ManagementSection>
            <ManagedMembers
              key={`members ${selectedId}`}
              management={management}
              currentUserId={currentUserId}
              {...shared}
            />
            <ArchiveSection channel={management.channel} {...shared} />
          </>
        )}
      </div>
    </Dialog>
  );
}
