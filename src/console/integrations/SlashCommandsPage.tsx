/*
 * Shows the built-in slash commands and manages the custom ones with a single form that serves for
 * both adding and changing. The form's state pairs the draft with the stored command it came from,
 * and the presence of that command decides whether saving updates or creates. useIntegrations
 * carries out the changes to the list, while useNewEntry keeps the form and supplies the id of a
 * save. Choosing to edit a card loads its command into the form at the top of the page;
 * cancelling, or removing the command being edited, puts the empty form back.
 */
import {
  createSlashCommand,
  deleteSlashCommand,
  listSlashCommands,
  updateSlashCommand,
} from "../../api/console/slash-commands";
import type { SlashCommand } from "../../contracts/console/slash-commands";
import { useTranslate } from "../../language/useTranslate";
import { mayClose } from "../../ui/unsaved-text";
import type { FailureTexts } from "../frame/console-texts";
import { SystemConsolePageFrame } from "../frame/SystemConsolePageFrame";
import { useNewEntry } from "../frame/useNewEntry";
import { BuiltInCommands, describeScope } from "./BuiltInCommands";
import { CardButton } from "./CardButton";
import { IntegrationCard, IntegrationList } from "./IntegrationList";
import { IntegrationNotes } from "./IntegrationNotes";
import { type CommandDraft, emptyCommand, SlashCommandForm, toCommandDraft } from "./SlashCommandForm";
import { SwitchAndRemove } from "./SwitchAndRemove";
import { useIntegrations } from "./useIntegrations";

/** What is written, and the command as it was when somebody began to change it. */
interface CommandForm {
  readonly command: CommandDraft;
  /**
   * Absent for a new command. It has to be set and cleared together with the draft, since saving
   * looks at this field alone to choose between update and create.
   */
  readonly edited?: SlashCommand;
}

/**
 * Also the value to which cancelling and removing return, so it must not be changed in place.
 */
const newCommand: CommandForm = { command: emptyCommand };

/**
 * Shared by creating and changing. The two exact codes begin with the same letters as the prefix,
 * so they need entries of their own to get a text other than the one about the address.
 */
const savingTexts: FailureTexts = {
  codes: {
    SLASH_COMMAND_TRIGGER_TAKEN: "이미 사용 중인 명령어입니다.",
    SLASH_COMMAND_FORBIDDEN: "슬래시 명령어를 저장하지 못했습니다.",
  },
  prefixes: {
    SLASH_COMMAND_: "요청 주소를 사용할 수 없습니다. https 공인 주소이거나 허용 목록에 있어야 합니다.",
  },
  otherwise: "슬래시 명령어를 저장하지 못했습니다.",
};

/**
 * Serves both the form and the switch on a card, so either way the written fields and the enabled
 * flag are sent together. It needs a whole command: the id and the flag are not in a draft.
 */
const update = (command: SlashCommand) =>
  updateSlashCommand(command.id, { ...toCommandDraft(command), enabled: command.enabled });

/** The commands that people write with a slash: those of the product, and those that outside tools answer. */
export function SlashCommandsPage() {
  const t = useTranslate();
  const commands = useIntegrations({
    key: "slash-commands",
    list: listSlashCommands,
    entriesOf: (page) => page.commands,
    idOf: ({ id }) => id,
    failed: "슬래시 명령어를 불러오지 못했습니다.",
    secretNote: "서명 키는 지금 한 번만 보입니다. 요청을 받는 서버에 저장하세요.",
  });
  const { page, entries } = commands;
  // Renamed because this draft is more than the text in the fields: it also holds the command
  // being edited.
  const { draft: form, setDraft: setForm, isMaking, make } = useNewEntry(newCommand);
  const { edited } = form;

  // Called with the trimmed copy from the form, which is why the texts and the comparison below
  // use this argument and not form.command.
  const save = (command: CommandDraft) =>
    make((id) => {
      const texts = { of: `/${command.trigger}`, ...savingTexts };
      // The command as it was when editing began goes in first and the written fields second. The
      // id from make is passed on too, so that this save runs under the id of the form's entry.
      if (edited) return commands.save(edited, command, update, texts, id);
      return commands.reveal(
        id,
        async () => {
          // The answer brings the signing secret, which is passed on under the new command's id so
          // that its card can show it. To find the command among new entries, the test below needs
          // just the trigger.
          const created = await createSlashCommand(command);
          return { ownerId: created.command.id, text: created.signingSecret };
        },
        ({ trigger }, isNew) => isNew && trigger === command.trigger,
        texts,
      );
    });
  const toggle = (command: SlashCommand) =>
    commands.save(command, { enabled: !command.enabled }, update, {
      of: `/${command.trigger}`,
      otherwise: "명령어 상태를 바꾸지 못했습니다.",
    });
  // Asks first, since a removal cannot be switched back as enabling can.
  const remove = async ({ id, trigger }: SlashCommand) => {
    const question = t(`/${trigger} 명령어를 삭제하시겠습니까?`, `Delete the command /${trigger}?`);
    if (!confirm(question)) return;
    const isDone = await commands.remove(id, () => deleteSlashCommand(id), {
      of: `/${trigger}`,
      otherwise: "명령어를 삭제하지 못했습니다.",
    });
    // Looks at the form as it is after the removal, because somebody may have opened another
    // command in the meantime. If the removed command is still in it, the form is emptied, as
    // saving would otherwise try to update a command that is gone; any other content is left
    // alone.
    if (isDone) setForm((now) => (now.edited?.id === id ? newCommand : now));
  };

  return (
    <SystemConsolePageFrame
      section="slash-commands"
      action={commands}
      description={t("Pellora 기본 명령어를 확인하고 외부 업무 도구용 명령어를 관리합니다.")}
    >
      {page && (
        <IntegrationNotes
          canManage={page.canManage}
          isOn={page.enableSlashCommands}
          forbidden={t("슬래시 명령어를 관리하려면 워크스페이스 관리자 권한이 필요합니다.")}
          off={t(
            "사용자 정의 슬래시 명령어가 꺼져 있습니다. 아래 Pellora 기본 명령어는 계속 사용할 수 있습니다.",
          )}
        />
      )}
      {page && <BuiltInCommands commands={page.builtInCommands} />}
      {page?.canManage && (
        <SlashCommandForm
          draft={form.command}
          isEditing={edited !== undefined}
          disabled={!page.enableSlashCommands}
          busy={isMaking}
          onChange={(part) => setForm((now) => ({ ...now, command: { ...now.command, ...part } }))}
          onCancel={() => setForm(() => newCommand)}
          onSave={(command) => void save(command)}
        />
      )}
      <IntegrationList
        title={t("사용자 정의 명령어 목록")}
        empty={t("등록된 사용자 정의 명령어가 없습니다.")}
        integrations={commands}
        ids={entries?.map(({ id }) => id)}
      >
        {entries?.map((command) => {
          const { id, trigger, title, description, autocompleteHint, enabled } = command;
          const isBusy = commands.isBusy(id);
          return (
            <IntegrationCard
              key={id}
              name={`/${trigger}`}
              code={command.requestUrl}
              badges={enabled ? [] : [t("사용 중지됨")]}
              description={description ? `${title} · ${description}` : title}
              meta={[
                describeScope(t, command),
                ...(autocompleteHint ? [`/${trigger} ${autocompleteHint}`] : []),
              ].join(" · ")}
              secrets={commands.secretsOf([id])}
              footer={
                <>
                  <CardButton
                    of={`/${trigger}`}
                    disabled={isBusy}
                    onClick={() => {
                      // Finds the form by the class that SlashCommandForm gives it. It is null
                      // when the form is not drawn, hence the optional call further down.
                      const fields = document.querySelector(".console-card-form");
                      // What is being saved comes back if it fails.
                      if (!isMaking && !mayClose(fields, t)) return;
                      // Draft and origin are replaced in one step, so a save can never pair the
                      // text of one command with the id of another.
                      setForm(() => ({ edited: command, command: toCommandDraft(command) }));
                      document
                        .querySelector(".console-page-scroll")
                        ?.scrollTo({ top: 0, behavior: "smooth" });
                      // Puts the focus in the form's first input. Without preventScroll the
                      // browser would jump there at once and cut short the smooth scrolling begun
                      // above.
                      fields?.querySelector("input")?.focus({ preventScroll: true });
                    }}
                  >
                    {t("수정")}
                  </CardButton>
                  <SwitchAndRemove
                    of={`/${trigger}`}
                    isOn={enabled}
                    disabled={isBusy}
                    onToggle={() => void toggle(command)}
                    onRemove={() => void remove(command)}
                  />
                </>
              }
            />
          );
        })}
      </IntegrationList>
    </SystemConsolePageFrame>
  );
}
