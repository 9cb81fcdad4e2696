import * as z from "zod/mini";
import type { WorkspaceRole } from "../../src/contracts/people";
import type { Company, Team } from "./company";
import { Refusal } from "./errors";
import { ownState } from "./own-state";
import { type Call, type Route, route } from "./route";

type Fields = Record<string, unknown>;
type FieldsSchema = z.core.$ZodType<Fields, Fields>;

/** What nobody sets: it depends on who asks, or comes with every change. */
type Filled = "canManage" | "adminRole" | "revision" | "updatedAt";

interface Definition<Kept extends FieldsSchema> {
  path: string;
  record: Kept;
  method: "PATCH" | "PUT";
  change: FieldsSchema;
  initial: Omit<z.input<Kept>, Filled>;
  /** Refuses what cannot be, before anything is saved. */
  check?(kept: z.output<Kept>, change: Fields): void;
  /** What else a saved change brings about. */
  onChange?(company: Company, kept: z.output<Kept>, change: Fields): void;
}

interface Settings<Owner, Kept> {
  /** The settings as they are kept. Seeds and tests may change them in place. */
  of(owner: Owner): Kept;
  routes: readonly Route[];
}

/**
 * Secrets are not kept. `passwordConfigured` only tells that there is a password: a text sends a new one, null or
 * `clearPassword` removes it, and without either it stays.
 */
function noteSecrets(kept: Fields, change: Fields): Fields {
  const notes: Fields = {};
  for (const flag of Object.keys(kept)) {
    const secret = flag.replace(/Configured$/, "");
    if (secret === flag) continue;
    const clear = `clear${secret.charAt(0).toUpperCase()}${secret.slice(1)}`;
    if (change[secret] !== undefined) notes[flag] = change[secret] !== null;
    if (change[clear]) notes[flag] = false;
  }
  return notes;
}

function define<Owner extends object, Kept extends FieldsSchema>(
  { path, record, method, change, initial, check, onChange }: Definition<Kept>,
  role: WorkspaceRole,
  ownerOf: (call: Call) => Owner,
): Settings<Owner, z.output<Kept>> {
  // The record drops what it does not name.
  const filled = { canManage: true, adminRole: role, revision: 0, updatedAt: null };
  const of = ownState((_: Owner) => z.parse(record, { ...filled, ...initial }));

  const answer = (call: Call) => {
    call.needRole(role);
    return call.http.json(z.parse(record, { ...of(ownerOf(call)), adminRole: call.user.role }));
  };

  const save = async (call: Call) => {
    call.needRole(role);
    const changes = await call.body(change);
    const kept = of(ownerOf(call));
    if (changes.revision !== undefined && changes.revision !== kept.revision) {
      throw new Refusal(
        409,
        "SETTINGS_CHANGED",
        "다른 관리자가 먼저 설정을 변경했습니다.",
        "Another administrator has changed these settings first.",
      );
    }
    check?.(kept, changes);
    const next = { revision: Number(kept.revision) + 1, updatedAt: call.company.now() };
    Object.assign(kept, z.parse(record, { ...kept, ...changes, ...noteSecrets(kept, changes), ...next }));
    onChange?.(call.company, kept, changes);
    return answer(call);
  };

  return { of, routes: [route("GET", path, answer), route(method, path, save)] };
}

/** Settings of the whole company, which system administrators read and change as one record. */
export function companySettings<Kept extends FieldsSchema>(
  definition: Definition<Kept>,
): Settings<Company, z.output<Kept>> {
  return define(definition, "system_admin", ({ company }) => company);
}

/** The same for each team, whose administrators change them. */
export function teamSettings<Kept extends FieldsSchema>(
  definition: Definition<Kept>,
): Settings<Team, z.output<Kept>> {
  return define(definition, "workspace_admin", ({ company, user }) => company.team(user.teamId));
}
