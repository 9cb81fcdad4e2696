/*
 * Draws the form that adds an outgoing webhook, with its unsent text held by useNewEntry. Each
 * field writes its own part into the draft; submitting builds a cleaned copy of that draft and
 * hands it to onCreate together with the id that make supplies. The draft itself stays as it was
 * typed, and the boolean promised by onCreate goes back through make. While the entry is being
 * made, the form carries data-unsaved and its button is busy.
 */
import type { createOutgoingWebhook } from "../../api/console/webhooks";
import { maxIntegrationNameLength } from "../../contracts/console/integrations";
import type { TriggerMode } from "../../contracts/console/webhooks";
import { maxAddressLength } from "../../contracts/fields";
import { useTranslate } from "../../language/useTranslate";
import { keysOf } from "../../lib/keys-of";
import { ActionButton } from "../../ui/ActionButton";
import { SelectField } from "../../ui/SelectField";
import { TextField } from "../../ui/TextField";
import { ConsoleCard } from "../frame/ConsoleCard";
import { useNewEntry } from "../frame/useNewEntry";
import { triggerModes } from "./trigger-modes";
import { useChannelChoices } from "./useChannelChoices";

interface NewOutgoingWebhookProps {
  disabled: boolean;
  /** Gets an id for the change, and tells whether it was made. */
  onCreate: (id: string, webhook: Parameters<typeof createOutgoingWebhook>[0]) => Promise<boolean>;
}

/**
 * The cast keeps triggerMode typed as TriggerMode. Without it the property would be inferred as a
 * plain string and no longer fit what onCreate takes.
 */
const emptyWebhook = {
  name: "",
  channelId: "",
  targetUrl: "",
  triggerWords: "",
  triggerMode: "exact" as TriggerMode,
};

export function NewOutgoingWebhook({ disabled, onCreate }: NewOutgoingWebhookProps) {
  const t = useTranslate();
  // Private channels are filtered out here. The blank option put before these choices stands for
  // "none chosen yet", and the submit button stays disabled while it is selected.
  const channels = useChannelChoices(({ visibility }) => visibility === "public");
  const { draft, setDraft, isMaking, make } = useNewEntry(emptyWebhook);
  // Merges into the newest draft and not the one of this render, so that two changes made close
  // together do not undo each other.
  const type = (part: Partial<typeof draft>) => setDraft((now) => ({ ...now, ...part }));
  const create = () => {
    // "deploy, , release" becomes "deploy", "" and "release", and the filter below drops the blank
    // one. An empty field splits into a single empty string, so that filter is also what turns it
    // into an empty list, which means that the channel's messages are passed on whatever their
    // words.
    const words = draft.triggerWords.split(",").map((word) => word.trim());
    return make((id) =>
      onCreate(id, {
        ...draft,
        name: draft.name.trim(),
        targetUrl: draft.targetUrl.trim(),
        description: "",
        triggerWords: words.filter((word) => word !== ""),
      }),
    );
  };
  return (
    <ConsoleCard title={t("웹훅 추가")}>
      <form
        className="console-card-form"
        data-unsaved={isMaking || undefined}
        onSubmit={(event) => {
          event.preventDefault();
          void create();
        }}
      >
        <TextField
          label={t("이름")}
          required
          maxLength={maxIntegrationNameLength}
          value={draft.name}
          onChange={(name) => type({ name })}
        />
        <SelectField
          label={t("보낼 채널")}
          help={t("내가 속한 공개 채널만 지정할 수 있습니다.")}
          options={[{ value: "", label: t("채널 선택") }, ...channels]}
          value={draft.channelId}
          onChange={(channelId) => type({ channelId })}
        />
        <TextField
          type="url"
          label={t("받는 주소")}
          required
          maxLength={maxAddressLength}
          placeholder="https://hooks.haeon.example/pellora"
          help={t("https 주소만 받습니다. 사설·루프백 주소는 허용 목록에 있어야 합니다.")}
          value={draft.targetUrl}
          onChange={(targetUrl) => type({ targetUrl })}
        />
        <TextField
          label={t("트리거 단어")}
          maxLength={400}
          placeholder="deploy, release"
          help={t("쉼표로 구분합니다. 비워 두면 채널의 모든 메시지를 내보냅니다.")}
          value={draft.triggerWords}
          onChange={(triggerWords) => type({ triggerWords })}
        />
        <SelectField
          label={t("트리거 방식")}
          help={t("정확히 일치는 deploy가 deployment에 반응하지 않는 안전한 기본값입니다.")}
          options={keysOf(triggerModes).map((value) => ({ value, label: t(triggerModes[value]) }))}
          value={draft.triggerMode}
          onChange={(triggerMode) => type({ triggerMode })}
        />
        <ActionButton
          type="submit"
          kind="primary"
          busy={isMaking}
          busyLabel={t("만드는 중…")}
          disabled={disabled || draft.channelId === ""}
        >
          {t("웹훅 만들기")}
        </ActionButton>
      </form>
    </ConsoleCard>
  );
}
