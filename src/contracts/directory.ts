import * as z from "zod/mini";
import {
  areDistinct,
  Count,
  checked,
  IdString,
  integer,
  list,
  oneOf,
  shownName,
  trimmedText,
} from "./fields";

/** `directory` comes from the company's LDAP data, `manual` was placed by hand. */
export const DirectorySource = oneOf(["manual", "directory"]);
export type DirectorySource = z.infer<typeof DirectorySource>;

export const maxUnitNameLength = 200;
export const maxUnitOrder = 100_000;
export const maxPositionLength = 120;

const UnitName = trimmedText(1, maxUnitNameLength);
const Position = trimmedText(0, maxPositionLength);

export const DirectoryUnit = z.object({
  id: z.uuid(),
  /** Null for a top unit. */
  parentId: z.nullable(z.uuid()),
  name: UnitName,
  sortOrder: integer(),
  source: DirectorySource,
});
export type DirectoryUnit = z.infer<typeof DirectoryUnit>;

export const DirectoryPerson = z.object({
  userId: IdString,
  accountId: IdString,
  displayName: shownName(z.string()),
  /** The primary unit. */
  unitId: z.nullable(z.uuid()),
  secondaryUnitIds: z.array(z.uuid()),
  position: z.string(),
  role: z.string(),
  source: DirectorySource,
  /** Whether there is LDAP data for this person. */
  directoryAvailable: z.boolean(),
  syncedAt: z.nullable(z.string()),
});
export type DirectoryPerson = z.infer<typeof DirectoryPerson>;

export const OrganizationDirectory = z.object({
  revision: Count,
  canManage: z.boolean(),
  units: z.array(DirectoryUnit),
  people: z.array(DirectoryPerson),
});
export type OrganizationDirectory = z.infer<typeof OrganizationDirectory>;

// Every change names the revision that the person saw, so that nobody overwrites another's work.
const revision = Count;

/** Saves a unit; without an id it is a new one. */
export const DirectoryUnitSave = z.object({
  revision,
  id: z.optional(z.uuid()),
  parentId: z.nullable(z.uuid()),
  name: UnitName,
  sortOrder: z._default(integer(0, maxUnitOrder), 0),
});
export type DirectoryUnitSave = z.infer<typeof DirectoryUnitSave>;

export const DirectoryUnitDelete = z.object({ revision, id: z.uuid() });
export type DirectoryUnitDelete = z.infer<typeof DirectoryUnitDelete>;

export const DirectoryPersonSave = checked(
  z.object({
    revision,
    accountId: IdString,
    source: DirectorySource,
    unitId: z.nullable(z.uuid()),
    secondaryUnitIds: z._default(list(z.uuid(), 0, 20), []),
    position: z._default(Position, ""),
    role: z._default(Position, ""),
  }),
  z.refine(
    ({ unitId, secondaryUnitIds }) => areDistinct([unitId ?? "", ...secondaryUnitIds]),
    "주 소속과 겸직 소속은 중복될 수 없습니다.",
  ),
);
export type DirectoryPersonSave = z.infer<typeof DirectoryPersonSave>;
