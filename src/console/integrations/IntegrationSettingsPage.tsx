/*
 * Edits the team-wide switches for integrations and the list of inner hosts they may reach. The
 * stored settings are read from the bootstrap in the core, and useConsoleDraft keeps the edits
 * apart until they are saved. The server's reply is then patched into the core, where this page
 * and others that read the settings find it. The switches are drawn from one table, and the hosts
 * pass through splitHosts on their way from text to list.
 */
import { getBootstrap } from "../../api/bootstrap";
import { updateIntegrationSettings } from "../../api/console/integrations";
import type { IntegrationSettingsUpdate } from "../../contracts/console/integrations";
import { IntegrationSettings } from "../../contracts/policies";
import { useCore, useSlice } from "../../core/context";
import { reloadBootstrap } from "../../core/team/load";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { SwitchRow } from "../../ui/SwitchRow";
import { TextAreaField } from "../../ui/TextAreaField";
import { ConsoleCard } from "../frame/ConsoleCard";
import { ConsoleForm } from "../frame/ConsoleForm";
import { describeWrongEntry } from "../frame/console-texts";
import { TypedList } from "../frame/TypedList";
import { useConsoleDraft } from "../frame/useConsoleDraft";
import { useRenewed } from "../frame/useRenewed";

/**
 * Leaves out the one setting that is a list, so that draft[key] can be given to a switch as it is.
 */
type Switch = Exclude<keyof IntegrationSettingsUpdate, "allowedInternalConnections">;

/**
 * The rows appear in this order. The type checks each key but not that all are there: a switch
 * added to the contract shows up only once it has a row here.
 */
const switches: readonly (readonly [key: Switch, label: KnownText, help: KnownText])[] = [
  ["enableBotAccounts", "봇 계정", "봇 계정을 만들 수 있습니다. 끄면 기존 봇도 메시지를 보낼 수 없습니다."],
  ["enableBotTokens", "봇 토큰", "봇이 API를 호출할 수 있는 토큰을 발급합니다."],
  ["enableIncomingWebhooks", "인커밍 웹훅", "외부 시스템이 지정한 채널에 메시지를 보낼 수 있습니다."],
  [
    "enableOutgoingWebhooks",
    "아웃고잉 웹훅",
    "공개 채널의 메시지를 외부 주소로 전달합니다. 대화 내용이 조직 밖으로 나갑니다.",
  ],
  [
    "enableSlashCommands",
    "사용자 정의 슬래시 명령어",
    "외부 업무 도구로 전송되는 사용자 정의 명령어만 켜고 끕니다. Pellora 기본 명령어는 항상 사용할 수 있습니다.",
  ],
  [
    "enableWebhookDisplayNameOverride",
    "웹훅 표시 이름 변경 허용",
    "웹훅이 임의의 이름으로 게시할 수 있습니다. 구성원 사칭에 쓰일 수 있어 기본은 꺼짐입니다.",
  ],
];

/**
 * Takes hosts apart at line breaks and commas and keeps each once, in the order of first mention:
 * "B, a" with "b" on the next line gives "b" and "a". Lower case comes before the Set, or "B" and
 * "b" would both stay.
 */
function splitHosts(text: string): string[] {
  const hosts = text.split(/[\n,]/).map((host) => host.trim().toLowerCase());
  return [...new Set(hosts.filter((host) => host !== ""))];
}

/**
 * Drops the two fields that nobody edits here. The rest is sent as it is when saving, so whatever
 * stays in the draft goes to the server.
 */
const toDraft = ({ canManage: _, updatedAt: __, ...settings }: IntegrationSettings) => settings;

/** Which integrations the team may use at all, and which inner addresses they may reach. */
export function IntegrationSettingsPage() {
  const t = useTranslate();
  const core = useCore();
  useRenewed(reloadBootstrap);
  const settings = useSlice(({ team }) => team.bootstrap.integrationSettings);
  const form = useConsoleDraft({
    stored: toDraft(settings),
    // Fetches the settings anew without touching the core, which may hold older ones.
    read: async () => toDraft((await getBootstrap()).integrationSettings),
    async save(draft) {
      const integrationSettings = await updateIntegrationSettings(draft);
      // The other parts of the bootstrap are spread back in, as the patch replaces the whole
      // object.
      core.patch("team", ({ bootstrap }) => ({ bootstrap: { ...bootstrap, integrationSettings } }));
    },
    saved: t("변경사항을 저장했습니다."),
    // Reads the draft declared below, which works because this runs only after a save has failed,
    // when that line has long been reached.
    describeFailure() {
      const hosts = IntegrationSettings.shape.allowedInternalConnections;
      // Tries each host as a list of one against the contract's own rule, so the message can point
      // to the wrong entry and not just to the list.
      const isValid = (host: string) => hosts.safeParse([host]).success;
      const wrong = describeWrongEntry(t, draft.allowedInternalConnections, isValid);
      // If no entry is found wrong, the trim takes off the space left after the first sentence.
      return `${t("통합 설정을 저장하지 못했습니다.")} ${wrong}`.trim();
    },
  });
  const { draft, edit } = form;
  return (
    <ConsoleForm section="integrations" description={t("봇과 웹훅을 조직 전체에서 켜고 끕니다.")} form={form}>
      <ConsoleCard title={t("기능 사용")} description={t("끄면 이미 만들어진 통합도 즉시 동작을 멈춥니다.")}>
        <div>
          {switches.map(([key, label, help]) => (
            <SwitchRow
              key={key}
              title={t(label)}
              description={t(help)}
              checked={draft[key]}
              onChange={(isOn) => edit({ [key]: isOn })}
            />
          ))}
        </div>
      </ConsoleCard>
      <ConsoleCard
        title={t("사내 주소 허용 목록")}
        description={t(
          "아웃고잉 웹훅은 사설·루프백 주소로 요청을 보내지 않습니다. 여기에 적은 호스트만 예외로 허용합니다.",
        )}
      >
        <TypedList
          value={draft.allowedInternalConnections}
          split={splitHosts}
          separator={"\n"}
          onChange={(allowedInternalConnections) => edit({ allowedInternalConnections })}
        >
          {(typed) => (
            <TextAreaField
              {...typed}
              label={t("허용 호스트")}
              rows={5}
              placeholder={"build-server\ndeploy.haeon.example"}
              help={t("한 줄에 하나씩 입력합니다. 비워 두면 사내 주소로는 전혀 나가지 않습니다.")}
            />
          )}
        </TypedList>
        <p>
          {t(
            "공인 주소로 보내는 웹훅은 이 목록과 무관하게 동작합니다. 이 목록이 여는 것은 사내망 접근뿐입니다.",
          )}
        </p>
      </ConsoleCard>
    </ConsoleForm>
  );
}
