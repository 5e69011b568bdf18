/*
 * Fills the studio with generated trainers and clients until it has the configured number of
 * clients. The seed first replaces the workplaces, then counts the clients that business 10
 * already has and creates the missing ones. Names, faces, birth dates, roles and coaches are
 * derived from a running index or from the user id. The profiles, their businesses, the tags and
 * the size must be set before the seed runs, because it reads them at once.
 */
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { ClientRole, StaffRole } from '@/common/user/types';
import type { Business, Seed } from '../business';
import { between, lot, pick } from './form';
import { addClient, addTrainer } from './user';

declare module '../business' {
  interface Business {
    /** The number of clients of Northside Studio. */
    size: number;
    /** The locations at which each member of staff works, by user id. */
    workplaces: Record<number, number[]>;
  }
}

const women =
  'Ada Alice Amira Anna Beatriz Camila Celeste Dana Elena Esther Farah Fiona Greta Hana Ines Iris Jade Joan Kira Lena Lily Maeve Mina Nora Olga Paula Rosa Ruth Selma Tess Uma Vera Wanda Yara Zuri';
const men =
  'Aaron Abel Andre Anton Bruno Caleb Carlos Dario Dmitri Eli Emil Felix Gabriel Hugo Ivan Jamal Jonah Karim Kenji Leo Liam Malik Mario Nils Omar Oscar Pavel Quentin Rafael Silas Theo Umar Viktor Wesley Xavier';
const surnames =
  'Abbott Ahmed Alvarez Arnold Bakker Barros Becker Bianchi Blake Bruun Castillo Chandra Chen Cooper Costa Daniels Diallo Dumont Ekström Ellis Fernandez Fontaine Forsyth Garcia Gibson Greene Gupta Hansen Hassan Hoffman Hughes Ibrahim Ito Jansen Kaya Keller Kim Kovacs Larsen Lopez Mancini Mbeki Mehta Mensah Miller Morales Murphy Nakamura Nguyen Novak Nowak Okafor Olsen Ortiz Park Patel Popov Reyes Rossi Santos Sato';
const [firstWomen, firstMen, lastNames] = [women, men, surnames].map((names) => names.split(' '));

/** Last names by skin tone, so that the drawn faces match them. */
const families = {
  dark: 'Diallo Mbeki Mensah Okafor',
  'medium-dark': 'Chandra Gupta Ibrahim Mehta Patel',
  medium: 'Ahmed Alvarez Barros Castillo Fernandez Garcia Hassan Kaya Lopez Morales Ortiz Reyes Santos',
  'medium-light': 'Chen Ito Kim Nakamura Nguyen Park',
};
const skins = Object.entries(families).flatMap(([skin, names]) => names.split(' ').map((name) => [name, skin]));
/**
 * Surnames that are in no family give undefined here, and faceOf then picks a skin tone by index.
 */
const skinOf: Record<string, string | undefined> = Object.fromEntries(skins);

const faceOf = (lastName: string, isWoman: boolean, born: number, index: number) => {
  const skin = skinOf[lastName] ?? pick(['light', 'light', 'light', 'medium-light', 'medium-dark'], index, 2);
  // 'medium-light' ends with 'light' too, so the surname test is needed: without it, somebody
  // called Chen could get blonde or red hair.
  const isFair = !skinOf[lastName] && skin.endsWith('light');
  const colors = isFair ? ['', '', '-blonde-hair', '-red-hair'] : ['', skin === 'medium-light' ? '' : '-curly-hair'];
  const hair = born < 1962 ? '-white-hair' : pick(colors, index, 1);
  return `${isWoman ? 'woman' : 'man'}${hair}-${skin}`;
};

/** Returns a name and a face. The first 4,000 names are unique. */
const personOf = (index: number, born: number) => {
  const isWoman = index % 2 === 0;
  const names = isWoman ? firstWomen : firstMen;
  // Women have the even indexes and men the odd ones, so each list advances once per two people.
  // Index 72 is a woman with turn 36 and round 1: first name 36 % 35 = 1, Alice, and last name (36
  // * 17 + 1) % 61 = 3, Arnold.
  const turn = Math.floor(index / 2);
  const round = Math.floor(turn / names.length);
  // The offset prevents the same last name for two consecutive clients.
  const lastName = lastNames[(turn * 17 + round + (isWoman ? 0 : 23)) % lastNames.length];
  return { name: `${names[turn % names.length]} ${lastName}`, face: faceOf(lastName, isWoman, born, index) };
};

const { FullAccess, FullAccessWithOneWayMessage, Offline, Basic } = ClientRole;
/**
 * Repeated entries are weights: FullAccess fills four of the eight positions and Basic two. The
 * states and the coaches work the same way.
 */
const roles = [FullAccess, FullAccess, FullAccess, FullAccess, FullAccessWithOneWayMessage, Offline, Basic, Basic];
const states = ['active', 'active', 'active', 'active', 'active', 'active', 'pending', 'deactivated'] as const;
const { owner, administrator, manager, sharedTrainer, trainer, frontDesk, groupInstructor } = people;
const idOf = ({ profile }: { profile: { id: number } }) => profile.id;
/** The staff to whom the clients are assigned, including the front desk. */
const coaches = [trainer, trainer, trainer, sharedTrainer, sharedTrainer, manager, frontDesk, owner].map(idOf);

/**
 * Trainers count up from 501 and clients from 1001, so the ids stay apart up to 500 generated
 * trainers.
 */
const FIRST_CLIENT = 1001;
const FIRST_TRAINER = 501;
/** Large studios have more trainers than fit on one page. */
const CLIENTS_PER_TRAINER = 45;

const fillStudio = (business: Business) => {
  const studio = Object.values(business.profiles).filter(({ id }) => business.businessOf[id] === 10);
  const missing = business.size - studio.filter(({ type }) => type === 'client').length;
  // With 450 missing clients, this adds 10 trainers, with the ids 501 to 510. Below 45 it adds
  // none, and a negative number counts as an empty array.
  const trainers = Array.from({ length: Math.floor(missing / CLIENTS_PER_TRAINER) }, (_, index) => {
    const id = FIRST_TRAINER + index;
    // Names from 3500 on keep the trainers distinct from the generated clients, as long as no more
    // than 3,500 clients are missing.
    const { name, face } = personOf(3500 + index, 1990);
    addTrainer(business, id, name, face, index % 5 === 0 ? StaffRole.SharedTrainer : StaffRole.Trainer);
    business.workplaces[id] = [[1], [4], [1, 4]][index % 3];
    return id;
  });
  const everyCoach = [...coaches, ...trainers];
  const tags = business.userTags.map(({ name }) => name);

  for (let index = 0; index < missing; index += 1) {
    const id = FIRST_CLIENT + index;
    const birthDate = dayjs('1950-01-01').add(Math.round(lot(id, 8) * 20_000), 'day');
    const { name, face } = personOf(index, birthDate.year());
    const status = pick(states, id, 3);
    const role = pick(roles, id, 4);
    const joined = Math.round(between(3, 900, lot(id, 6)));
    // The fourth power pulls the days towards zero: a lot of 0.5 gives 0.0625 * 60, rounded to 4.
    // The limit keeps the last visit from preceding the day of joining.
    const away = status === 'deactivated' ? Math.round(joined / 2) : Math.round(Math.min(joined, lot(id, 7) ** 4 * 60));
    addClient(
      business,
      [
        id,
        name,
        face,
        birthDate.format('YYYY-MM-DD'),
        role === Basic ? undefined : pick(everyCoach, id, 9),
        role,
        tags.filter((_, tag) => lot(id, 10, tag) < 0.12),
        status === 'pending' ? undefined : away,
        status,
      ],
      status === 'pending' ? Math.round(lot(id, 6) * 20) : joined,
    );
  }
};

/** Adds clients until the studio has the configured number. The named clients already exist. */
export const seedClients: Seed = (business) => {
  // This must come before fillStudio, which adds an entry for each generated trainer to the same
  // object.
  business.workplaces = {
    [idOf(owner)]: [1, 4],
    [idOf(administrator)]: [1],
    [idOf(manager)]: [1, 4],
    [idOf(sharedTrainer)]: [4],
    [idOf(trainer)]: [1],
    [idOf(frontDesk)]: [1],
    [idOf(groupInstructor)]: [4],
  };
  fillStudio(business);
};
