import * as z from "zod";
import { areDistinct, IdString } from "./fields";

/** `directory` comes from the company's LDAP data, `manual` was placed by hand. */
export const DirectorySource = z.enum(["manual", "directory"]);
export type DirectorySource = z.infer<typeof DirectorySource>;

const UnitName = z.string().trim().min(1).max(200);

const Position = z.string().trim().max(120);

export const DirectoryUnit = z.object({
  id: z.uuid(),
  /** Null for a top unit. */
  parentId: z.uuid().nullable(),
  name: UnitName,
  sortOrder: z.int(),
  source: DirectorySource,
});
export type DirectoryUnit = z.infer<typeof DirectoryUnit>;

export const DirectoryPerson = z.object({
  userId: IdString,
  accountId: IdString,
  displayName: z.string(),
  /** The primary unit. */
  unitId: z.uuid().nullable(),
  secondaryUnitIds: z.array(z.uuid()),
  position: z.string(),
  role: z.string(),
  source: DirectorySource,
  /** Whether there is LDAP data for this person. */
  directoryAvailable: z.boolean(),
  syncedAt: z.string().nullable(),
});
export type DirectoryPerson = z.infer<typeof DirectoryPerson>;

export const OrganizationDirectory = z.object({
  revision: z.int().min(0),
  canManage: z.boolean(),
  units: z.array(DirectoryUnit),
  people: z.array(DirectoryPerson),
});
export type OrganizationDirectory = z.infer<typeof OrganizationDirectory>;

// Every change names the revision that the person saw, so that nobody overwrites another's work.
const revision = OrganizationDirectory.shape.revision;

/** Saves a unit; without an id it is a new one. */
export const DirectoryUnitSave = z.object({
  revision,
  id: z.uuid().optional(),
  parentId: z.uuid().nullable(),
  name: UnitName,
  sortOrder: z.int().min(0).max(100_000).default(0),
});
export type DirectoryUnitSave = z.infer<typeof DirectoryUnitSave>;

export const DirectoryUnitDelete = z.object({ revision, id: z.uuid() });
export type DirectoryUnitDelete = z.infer<typeof DirectoryUnitDelete>;

export const DirectoryPersonSave = z
  .object({
    revision,
    accountId: IdString,
    source: DirectorySource,
    unitId: z.uuid().nullable(),
    secondaryUnitIds: z.array(z.uuid()).max(20).default([]),
    position: Position.default(""),
    role: Position.default(""),
  })
  .refine(
    ({ unitId, secondaryUnitIds }) => areDistinct([unitId ?? "", ...secondaryUnitIds]),
    "주 소속과 겸직 소속은 중복될 수 없습니다.",
  );
export type DirectoryPersonSave = z.infer<typeof DirectoryPersonSave>;
