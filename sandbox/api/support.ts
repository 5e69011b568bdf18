/*
 * Accepts a support ticket if it has both a subject and a text, and answers health requests with
 * an empty list.
 */
import { supportPaths } from '@/feature/home/support/paths';
import { type Api, type Call, Refusal } from '../api';

export const supportApi: Api = {
  [supportPaths.addSupportTicket]: ({ body }: Call<{ subject?: string; body?: string }>) => {
    if (!body.subject || !body.body) throw new Refusal(400, 'A ticket needs a subject and a text', 400);
  },
  [supportPaths.getModulesHealth]: () => [],
};
