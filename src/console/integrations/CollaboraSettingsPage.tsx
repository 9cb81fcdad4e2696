/*
 * Lets an administrator choose how documents open in the browser, name the Collabora server and
 * try the connection. The stored settings come through useAnswer, and useConsoleDraft keeps what
 * is being edited beside them. Saving writes the server's reply back into that answer, against
 * which the next changes are measured. The connection test runs apart from saving and takes the
 * address on screen, so a server can be tried before it is stored.
 */
import {
  getAdminCollaboraSettings,
  testAdminCollaboraSettings,
  updateAdminCollaboraSettings,
} from "../../api/console/document-server";
import type { CollaboraAdminSettings } from "../../contracts/console/document-server";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { ActionButton } from "../../ui/ActionButton";
import { Callout } from "../../ui/Callout";
import { ChoiceCards } from "../../ui/ChoiceCards";
import { TextField } from "../../ui/TextField";
import { useAnswer } from "../../ui/useAnswer";
import { ConsoleCard } from "../frame/ConsoleCard";
import { ConsoleForm } from "../frame/ConsoleForm";
import { ConsoleLoading } from "../frame/ConsoleLoading";
import { useConsoleDraft } from "../frame/useConsoleDraft";
import { useInquiry } from "../frame/useInquiry";

/**
 * Takes off the spaces around the address and one slash at its end: " server/ " becomes "server".
 * The saved, the tested and the compared address all pass through here, so they cannot differ by a
 * slash.
 */
const normalize = (server: string) => server.trim().replace(/\/$/, "");

/**
 * A text field needs a string, so a missing address becomes an empty one here. Saving turns it
 * back into null.
 */
function toDraft({ mode, serverUrl }: CollaboraAdminSettings) {
  return { mode, server: serverUrl ?? "" };
}

/** The server on which documents open in the browser. */
export function CollaboraSettingsPage() {
  const t = useTranslate();
  const settings = useAnswer("collabora", getAdminCollaboraSettings);
  const { answer } = settings;
  // While the answer is still loading, stored is undefined, and there may be no draft to show yet.
  const form = useConsoleDraft({
    stored: answer && toDraft(answer),
    // Asks the server again instead of using the answer at hand, which may be older than what is
    // stored by now.
    read: async () => toDraft(await getAdminCollaboraSettings()),
    async save({ mode, server }) {
      const saved = await updateAdminCollaboraSettings({ mode, serverUrl: normalize(server) || null });
      // Takes over what the server stored, not what was typed. Without this, isChanged would go on
      // comparing with the old settings, and the form would still count as changed after saving.
      settings.update(() => saved);
    },
    saved: t("문서 편집기 설정을 저장했습니다."),
    describeFailure: (failure) => describeRefusal(failure, t("문서 편집기 설정을 저장하지 못했습니다.")),
  });
  const { draft, edit } = form;
  // The mode is always "view", whatever is chosen on screen. The address is passed in when the
  // button is pressed, so the test does not depend on the draft that is stored.
  const test = useInquiry((serverUrl: string) => testAdminCollaboraSettings({ mode: "view", serverUrl }));
  const result = test.answer;
  // This return has to stay below all the hooks: React needs the same ones in the same order on
  // each render, also while loading.
  if (!draft || !answer) {
    return (
      <ConsoleLoading
        of={settings}
        loading={t("설정을 불러오는 중…")}
        failed={t("문서 편집기 설정을 불러오지 못했습니다.")}
      />
    );
  }
  // Normalized before it is compared, so adding a space or a final slash to the stored address
  // does not count as a change.
  const server = normalize(draft.server);
  const isChanged = draft.mode !== answer.mode || server !== (answer.serverUrl ?? "");
  // The form can be sent only if something differs and the choice is complete. "disabled" may be
  // saved without an address, while "view" and "edit" need one.
  return (
    <ConsoleForm
      section="collabora"
      description={t("Collabora Online을 연결해 첨부 문서를 브라우저에서 안전하게 열고 편집합니다.")}
      form={form}
      submitLabel={t("변경사항 저장")}
      disabled={!isChanged || (draft.mode !== "disabled" && server === "")}
    >
      <ConsoleCard
        title={t("온라인 문서 보기·편집")}
        description={t("채널과 DM의 현재 참여 권한을 모든 WOPI 요청에서 다시 확인합니다.")}
      >
        <ChoiceCards
          label={t("문서 편집 모드")}
          choices={[
            { value: "disabled", title: t("비활성화"), description: t("첨부파일 다운로드만 제공합니다.") },
            {
              value: "view",
              title: t("온라인 보기"),
              description: t("지원 문서를 열 수 있지만 변경할 수 없습니다."),
            },
            {
              value: "edit",
              title: t("온라인 보기 및 편집"),
              description: t("작성 권한이 있는 사용자만 새 버전을 저장합니다."),
            },
          ]}
          value={draft.mode}
          onChange={(mode) => edit({ mode })}
        />
        <TextField
          type="url"
          inputMode="url"
          label={t("Collabora 서버 주소")}
          placeholder="https://docs.haeon.example"
          disabled={draft.mode === "disabled"}
          help={t("경로가 없는 HTTPS origin만 허용하며 이 주소 외의 iframe·메시지는 차단합니다.")}
          value={draft.server}
          onChange={(text) => {
            // What was tried is no longer what is on screen.
            test.forget();
            edit({ server: text });
          }}
        />
        <div>
          <ActionButton
            icon="link"
            busy={test.isPending}
            busyLabel={t("연결 확인 중…")}
            disabled={server === "" || form.busy}
            onClick={() => test.ask(server)}
          >
            {t("연결 시험")}
          </ActionButton>
        </div>
        {result && (
          <Callout kind="success">
            {t("연결 성공")} · {result.actionCount.toLocaleString()} {t("개 편집 동작")} ·{" "}
            {result.latencyMs.toLocaleString()}ms
          </Callout>
        )}
        {test.failure && (
          <Callout kind="danger">
            {describeRefusal(
              test.failure.error,
              t("Collabora discovery 연결과 proof key 확인에 실패했습니다."),
            )}
          </Callout>
        )}
      </ConsoleCard>
      <ConsoleCard title={t("보안 및 버전 정책")}>
        <ul className="console-points">
          <li>
            {t("파일은 Pellora가 직접 스트리밍하며 MinIO 자격 증명과 사전 서명 URL을 노출하지 않습니다.")}
          </li>
          <li>{t("사용자·파일·권한에 묶인 단기 토큰과 WOPI proof 서명을 검증합니다.")}</li>
          <li>
            {t("편집 저장마다 새 버전과 편집자·시각을 기록하며 이전 버전 복구도 새 버전으로 남깁니다.")}
          </li>
          <li>{t("채널 또는 DM 접근 권한이 사라지면 기존 편집 세션도 즉시 사용할 수 없습니다.")}</li>
        </ul>
        <p>
          {t("지원 형식")}: {answer.supportedExtensions.join(", ")}
        </p>
      </ConsoleCard>
    </ConsoleForm>
  );
}
