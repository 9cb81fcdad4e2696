/*
 * Offers the directory to the app as a utilityRail button.
 */
import type { Feature } from "../../core/feature";
import { DirectoryButton } from "./DirectoryButton";

export const directory: Feature = { places: { utilityRail: DirectoryButton } };
