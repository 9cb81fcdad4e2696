/*
 * Puts solve times from earlier quizzes into the tables of the conversations listed in wins,
 * turning seconds into milliseconds: 41 is stored as 41000.
 */
import { conversationsIn } from "../../conversation/conversation";
import type { Company } from "../../core/company";
import { found } from "../../core/errors";
import { quizTableIn } from "./quiz";

/** The seconds that earlier winners took, by their keys. */
const wins = {
  lunch: { ian: [41, 58, 37], jiho: [64, 49], haneulbyeol: [72], alexandra: [95], soyul: [118] },
  random: { woojin: [38, 61], jiho: [55], yuna: [47], daniel: [83] },
};

/** Remembers who has won drawing quizzes before. */
export function seedQuizWinners(company: Company): void {
  for (const [id, winners] of Object.entries(wins)) {
    const { solveTimes } = quizTableIn(found(conversationsIn(company).get(id), id));
    for (const [key, seconds] of Object.entries(winners)) {
      // Sets the whole list for a user instead of adding to it, so seeding has to come before real
      // wins are recorded.
      solveTimes.set(
        company.userNamed("haeon", key).id,
        seconds.map((second) => second * 1000),
      );
    }
  }
}
