/*
 * Lets an administrator add bots, switch them on and off, and issue or revoke their tokens. The
 * useIntegrations object loads the list and carries each change: a handler gives it the request,
 * the texts for a failure and, where one is needed, a test on the listed bots. The draft of a new
 * bot is kept apart in useNewEntry until the form is sent. The loaded page decides what may be
 * done: the form waits for canManage, its button for enableBotAccounts, and the token button for
 * enableBotTokens.
 */
import { createBot, createBotToken, listBots, revokeBotToken, updateBot } from "../../api/console/bots";
import { serverNow } from "../../api/server-clock";
import {
  type BotAccount,
  type BotToken,
  maxBotUsernameLength,
  minBotUsernameLength,
} from "../../contracts/console/bots";
import { maxIntegrationDescriptionLength } from "../../contracts/console/integrations";
import { maxDisplayNameLength } from "../../contracts/people";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { localeOf } from "../../lib/locale";
import { ActionButton } from "../../ui/ActionButton";
import { TextField } from "../../ui/TextField";
import { ConsoleCard } from "../frame/ConsoleCard";
import { formatConsoleDateTime } from "../frame/console-texts";
import { SystemConsolePageFrame } from "../frame/SystemConsolePageFrame";
import { useNewEntry } from "../frame/useNewEntry";
import { CardButton } from "./CardButton";
import { IntegrationCard, IntegrationList } from "./IntegrationList";
import { IntegrationNotes } from "./IntegrationNotes";
import { useIntegrations } from "./useIntegrations";

const emptyBot = { username: "", displayName: "", description: "" };

/** The bots of the team and the tokens with which they call. */
export function BotAccountsPage() {
  const t = useTranslate();
  const language = useLanguage();
  const bots = useIntegrations({
    key: "bots",
    list: listBots,
    entriesOf: (page) => page.bots,
    // A bot goes by its userId throughout: isBusy, secretsOf and madeId are all asked or compared
    // with it, so another id here would part the cards from their state.
    idOf: ({ userId }) => userId,
    failed: "봇 목록을 불러오지 못했습니다.",
    secretNote: "이 토큰은 지금 한 번만 보입니다. 창을 닫으면 다시 볼 수 없습니다.",
  });
  // Both are missing until the list has come, hence the optional chaining further down. The rights
  // and switches are read from page, the bots from entries.
  const { page, entries } = bots;
  const { draft, setDraft, isMaking, make } = useNewEntry(emptyBot);
  // Merges the fields given into the latest draft, not the one of this render, so two edits made
  // before the next render both last.
  const type = (part: Partial<typeof draft>) => setDraft((now) => ({ ...now, ...part }));

  const create = () => {
    const { username, displayName, description } = draft;
    // Cleaned once, before anything is sent, so the request, the test and the failure text agree:
    // " Deploy-Bot " is sent and looked for as "deploy-bot". What is typed after this no longer
    // changes the bot being made.
    const bot = {
      username: username.trim().toLowerCase(),
      displayName: displayName.trim(),
      description: description.trim(),
    };
    // The id comes from useNewEntry and is passed on to bots.make. No userId is known before the
    // server answers, so the test has to recognise the bot by its username. A taken username has a
    // text of its own, as the person can mend that by choosing another.
    return make((id) =>
      bots.make(
        id,
        () => createBot(bot),
        (made) => made.username === bot.username,
        {
          of: bot.displayName,
          codes: { BOT_USERNAME_TAKEN: "이미 사용 중인 봇 아이디입니다." },
          otherwise: "봇을 만들지 못했습니다.",
        },
      ),
    );
  };
  // The test compares token ids with those the bot had when the button was pressed. If it had 1
  // and 2 and is now listed with 1, 2 and 3, then 3 is unknown and the test holds; with 1 and 2,
  // or only 1, it does not.
  const issue = ({ userId, displayName, tokens }: BotAccount) =>
    bots.reveal(
      userId,
      async () => {
        // The plaintext comes back beside the token, not in it, and has to be picked up here. It
        // is tagged twice: ownerId is the id with which the bot's card asks for its secrets, and
        // tokenId is the id that revoke passes to forget.
        const { token, plaintext } = await createBotToken(userId, { description: "" });
        return { ownerId: userId, tokenId: token.id, text: plaintext };
      },
      (bot) => bot.userId === userId && bot.tokens.some(({ id }) => !tokens.some((one) => one.id === id)),
      {
        of: displayName,
        codes: {
          BOT_TOKEN_LIMIT_REACHED:
            "이 봇의 활성 토큰이 한도에 도달했습니다. 쓰지 않는 토큰을 먼저 폐기하세요.",
        },
        otherwise: "토큰을 발급하지 못했습니다.",
      },
    );
  // Here the test is true while the token is still listed, the reverse of the one in issue, which
  // is true once a new token has appeared.
  const revoke = async ({ userId, displayName }: BotAccount, token: BotToken) => {
    const isDone = await bots.takeAway(
      userId,
      () => revokeBotToken(userId, token.id),
      (bot) => bot.tokens.some(({ id }) => id === token.id),
      { of: displayName, otherwise: "토큰을 폐기하지 못했습니다." },
    );
    // A revoked token is of no use, so its plaintext need not stay on the card. If revoking
    // failed, the token may still work and this may be the only copy of it, so it is left in
    // sight.
    if (isDone) bots.forget(token.id);
  };
  // The request is built from the bot that the callback is handed, not from the one on the card,
  // and sends displayName and description along with the status. The username is left out, as it
  // cannot be changed later. Any status but "active" is switched to "active".
  const toggle = (bot: BotAccount) =>
    bots.save(
      bot,
      { status: bot.status === "active" ? "disabled" : "active" },
      ({ userId, displayName, description, status }) =>
        updateBot(userId, { displayName, description, status }),
      { of: bot.displayName, otherwise: "봇 상태를 바꾸지 못했습니다." },
    );

  /** Tokens have no names, and those that nobody has used yet look alike. */
  const nameToken = ({ createdAt }: BotToken) => {
    // The name is only for people: two tokens issued at moments that are written alike share it.
    // Keys and requests go by token.id.
    const moment = formatConsoleDateTime(t, createdAt, language);
    return t(`${moment}에 발급한 토큰`, `Token issued on ${moment}`);
  };
  const describeToken = ({ lastUsedAt, expiresAt }: BotToken) => {
    const used = lastUsedAt
      ? `${t("마지막 사용")}: ${formatConsoleDateTime(t, lastUsedAt, language)}`
      : t("사용 이력 없음");
    // A token without an expiry date does not run out, so its use is all there is to tell.
    if (!expiresAt) return used;
    const expiry = new Date(expiresAt);
    // Measured by the server's clock, since the one in the browser may be wrong. The moment of
    // expiry itself counts as over: with both at 12:00:00.000 the token is shown as expired. This
    // is worked out on render, so an open page shows the change with its next render.
    const isOver = expiry.getTime() <= serverNow();
    return `${used} · ${isOver ? t("만료됨") : `${t("만료")}: ${expiry.toLocaleDateString(localeOf(language))}`}`;
  };

  // The attribute data-unsaved must be undefined when nothing is being made: React would write
  // false out as data-unsaved="false", and the attribute would still be there.
  return (
    <SystemConsolePageFrame
      section="bots"
      action={bots}
      description={t("봇은 로그인하지 않고 토큰으로만 API를 호출합니다.")}
    >
      {page && (
        <IntegrationNotes
          canManage={page.canManage}
          isOn={page.enableBotAccounts}
          forbidden={t("봇을 관리하려면 워크스페이스 관리자 권한이 필요합니다.")}
          off={t("통합 관리에서 봇 계정이 꺼져 있습니다. 기존 봇도 동작하지 않습니다.")}
        />
      )}
      {page?.canManage && (
        <ConsoleCard title={t("봇 추가")}>
          <form
            className="console-card-form"
            data-unsaved={isMaking || undefined}
            onSubmit={(event) => {
              // Without this the browser would send the form itself and load the page anew, and
              // the draft would be lost.
              event.preventDefault();
              void create();
            }}
          >
            <TextField
              label={t("봇 아이디")}
              required
              minLength={minBotUsernameLength}
              maxLength={maxBotUsernameLength}
              placeholder="deploy-bot"
              autoCapitalize="none"
              help={t("영문 소문자, 숫자, . _ - 만 사용합니다. 나중에 바꿀 수 없습니다.")}
              value={draft.username}
              onChange={(username) => type({ username })}
            />
            <TextField
              label={t("표시 이름")}
              required
              maxLength={maxDisplayNameLength}
              placeholder={t("배포 봇")}
              value={draft.displayName}
              onChange={(displayName) => type({ displayName })}
            />
            <TextField
              label={t("설명")}
              maxLength={maxIntegrationDescriptionLength}
              value={draft.description}
              onChange={(description) => type({ description })}
            />
            <ActionButton
              type="submit"
              kind="primary"
              busy={isMaking}
              busyLabel={t("만드는 중…")}
              disabled={!page.enableBotAccounts}
            >
              {t("봇 만들기")}
            </ActionButton>
          </form>
        </ConsoleCard>
      )}
      <IntegrationList
        title={t("봇 목록")}
        empty={t("아직 봇이 없습니다.")}
        integrations={bots}
        ids={entries?.map(({ userId }) => userId)}
      >
        {entries?.map((bot) => {
          // Being busy is asked for each bot, so work on one leaves the buttons of the others
          // usable. A disabled bot gets no new token, but its old ones can still be revoked, as
          // that button waits only for isBusy.
          const { userId, status, tokens } = bot;
          const isBusy = bots.isBusy(userId);
          return (
            <IntegrationCard
              key={userId}
              name={bot.displayName}
              code={`@${bot.username}`}
              badges={["BOT", ...(status === "disabled" ? [t("사용 중지됨")] : [])]}
              description={bot.description}
              meta={
                bot.createdByDisplayName
                  ? `${t("생성자")}: ${bot.createdByDisplayName}`
                  : t("생성자 정보 없음")
              }
              secrets={bots.secretsOf([userId])}
              isNew={userId === bots.madeId}
              footer={
                <>
                  <CardButton
                    of={bot.displayName}
                    disabled={isBusy || !page?.enableBotTokens || status === "disabled"}
                    onClick={() => void issue(bot)}
                  >
                    {t("토큰 발급")}
                  </CardButton>
                  <CardButton
                    of={bot.displayName}
                    data-subject={status}
                    kind={status === "active" ? "danger" : "plain"}
                    disabled={isBusy}
                    onClick={() => void toggle(bot)}
                  >
                    {t(status === "active" ? "사용 중지" : "다시 사용")}
                  </CardButton>
                </>
              }
            >
              <ul>
                {tokens.length === 0 && <li>{t("발급된 토큰이 없습니다.")}</li>}
                {tokens.map((token) => (
                  <li key={token.id}>
                    {describeToken(token)} · {nameToken(token)}
                    <CardButton
                      of={nameToken(token)}
                      disabled={isBusy}
                      onClick={() => void revoke(bot, token)}
                    >
                      {t("폐기")}
                    </CardButton>
                  </li>
                ))}
              </ul>
            </IntegrationCard>
          );
        })}
        {page?.canManage && !page.enableBotTokens && (
          <p>{t("통합 관리에서 봇 토큰이 꺼져 있어 새 토큰을 발급할 수 없습니다.")}</p>
        )}
      </IntegrationList>
    </SystemConsolePageFrame>
  );
}
