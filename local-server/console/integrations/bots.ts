/*
 * Manages bot accounts and the records of their tokens. A bot is an ordinary person of kind "bot"
 * who joins a team as a member, so its name and status live on the person, while description,
 * maker and tokens are kept beside it through detailsOf. The routes find the team user, go from
 * there to the person and its details, and join the three again in toBot. Changes are made in
 * place on those shared objects.
 */
import { randomBytes, randomUUID } from "node:crypto";
import {
  BotAccount,
  BotAccountCreate,
  BotAccountPage,
  BotAccountUpdate,
  type BotToken,
  BotTokenCreate,
  BotTokenCreated,
} from "../../../src/contracts/console/bots";
import type { Company, Person, TeamUser } from "../../core/company";
import { Refusal } from "../../core/errors";
import { ownState } from "../../core/own-state";
import { type Call, type Route, route } from "../../core/route";
import { addPerson, nameOf } from "../../people/people";
import { founded } from "../../seed/people";
import { joinTeam } from "../../teams/members";
import { integrationSettings } from "../policies";

const mostTokens = 5;

/**
 * Extra state that belongs to a person object. The defaults apply until a bot is seeded or
 * created, and a null maker means none is known.
 */
const detailsOf = ownState((_: Person) => ({
  description: "",
  createdByUserId: null as string | null,
  tokens: [] as BotToken[],
}));

/** Tells of the bots that are there from the beginning who made them, and that they are at work. */
export function seedBots(company: Company): void {
  // The maker and both bots must already be users of the haeon team when this runs.
  const maker = company.userNamed("haeon", "taeyun");
  const purposes = { deploybot: "배포가 끝나면 알립니다.", calendarbot: "회의 시작 전에 알립니다." };
  for (const [name, description] of Object.entries(purposes)) {
    const bot = company.userNamed("haeon", name);
    // Object.assign returns the details object itself, so tokens is the stored array and the push
    // below lands in it.
    const { tokens } = Object.assign(detailsOf(company.person(bot.accountId)), {
      description,
      createdByUserId: maker.id,
    });
    tokens.push({
      id: randomUUID(),
      botUserId: bot.id,
      description: "운영 서버",
      createdAt: founded,
      createdByDisplayName: nameOf(company, maker.id),
      lastUsedAt: company.startedAt,
      expiresAt: null,
    });
  }
}

/**
 * Any status other than active is shown as disabled. A bot without a known maker keeps null as the
 * maker's name, since there is no user to look up.
 */
function toBot(company: Company, { id, accountId, teamId, joinedAt }: TeamUser): BotAccount {
  const person = company.person(accountId);
  const { description, createdByUserId, tokens } = detailsOf(person);
  return {
    userId: id,
    organizationId: teamId,
    username: person.username,
    displayName: person.displayName,
    description,
    status: person.status === "active" ? "active" : "disabled",
    createdAt: joinedAt,
    createdByUserId,
    createdByDisplayName: createdByUserId && nameOf(company, createdByUserId),
    tokens,
  };
}

/**
 * Limits the search to the caller's own team, so botOf can't pick a bot that belongs to another
 * team alone.
 */
function botsIn({ company, user }: Call): TeamUser[] {
  return company.usersOf(user.teamId).filter(({ accountId }) => company.person(accountId).kind === "bot");
}

function botOf(call: Call<"botUserId">): TeamUser {
  // The role is checked before the lookup, so a plain member is turned away whether or not the bot
  // exists.
  call.needRole("workspace_admin");
  return call.pick(botsIn(call), "botUserId");
}

export const botRoutes: readonly Route[] = [
  route("GET", "/bots", (call) => {
    const { company, user } = call;
    const { enableBotAccounts, enableBotTokens } = integrationSettings.of(company.team(user.teamId));
    return call.answer(BotAccountPage, {
      bots: botsIn(call).map((bot) => toBot(company, bot)),
      enableBotAccounts,
      enableBotTokens,
      canManage: user.role !== "member",
    });
  }),
  route("POST", "/bots", async (call) => {
    call.needRole("workspace_admin");
    const { company, user } = call;
    const { username, displayName, description } = await call.body(BotAccountCreate);
    // Usernames are compared across the whole company, people and bots alike, not just within the
    // team.
    if ([...company.people.values()].some((person) => person.username === username)) {
      throw new Refusal(409, "BOT_USERNAME_TAKEN", "This name is taken");
    }
    const email = `${username}@bots.haeon.example`;
    const person = addPerson(company, { kind: "bot", username, displayName, email });
    // The details are filled in before joinTeam, because toBot reads them as soon as the new team
    // user is there.
    Object.assign(detailsOf(person), { description, createdByUserId: user.id });
    return call.answer(
      BotAccount,
      toBot(company, joinTeam(company, user.teamId, person.accountId, "member")),
    );
  }),
  route("PATCH", "/bots/:botUserId", async (call) => {
    const bot = botOf(call);
    const person = call.company.person(bot.accountId);
    const { displayName, description, status } = await call.body(BotAccountUpdate);
    // Name and status are written to the person, so they apply in every team the bot has joined.
    Object.assign(person, { displayName, status });
    detailsOf(person).description = description;
    return call.answer(BotAccount, toBot(call.company, bot));
  }),
  route("POST", "/bots/:botUserId/tokens", async (call) => {
    const bot = botOf(call);
    const { tokens } = detailsOf(call.company.person(bot.accountId));
    const { description } = await call.body(BotTokenCreate);
    // Counted before the new one is added: with four tokens a fifth is made, with five the request
    // is refused.
    if (tokens.length >= mostTokens) throw new Refusal(409, "BOT_TOKEN_LIMIT_REACHED", "Too many tokens");
    const token: BotToken = {
      id: randomUUID(),
      botUserId: bot.id,
      description,
      createdAt: call.company.now(),
      createdByDisplayName: nameOf(call.company, call.user.id),
      lastUsedAt: null,
      expiresAt: null,
    };
    tokens.unshift(token);
    // The plaintext goes out beside the token record and is not a field of it, so lists don't
    // contain it. The 24 random bytes make 32 base64url characters, 36 with the prefix.
    return call.answer(BotTokenCreated, { token, plaintext: `pbt_${randomBytes(24).toString("base64url")}` });
  }),
  route("DELETE", "/bots/:botUserId/tokens/:tokenId", (call) => {
    const { tokens } = detailsOf(call.company.person(botOf(call).accountId));
    // indexOf needs the very object held in the array; a copy would give -1, and splice would then
    // remove the last token.
    tokens.splice(tokens.indexOf(call.pick(tokens, "tokenId")), 1);
    return call.done();
  }),
];
