/**
 * Lets TypeScript accept stylesheet imports that carry these two queries.
 */
declare module "*.css?common";
declare module "*.css?rare";
