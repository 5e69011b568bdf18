/**
 * Holds the wording of the consultation, which can be filled in together or emailed to the client.
 * `questions` pairs a short key with the full question as it is displayed.
 */
export const consultation = {
  title: 'Consultation',
  edit: 'Edit answers',
  sendForm: 'Email the form to the client',
  answers: 'ANSWERS',
  empty: {
    title: 'No answers yet',
    text: 'Fill in the consultation together, or email the form to the client.',
  },
  fillIn: 'Fill in',
  questions: {
    goal: 'What do you want to achieve?',
    experience: 'What have you done before?',
    injuries: 'Injuries and complaints',
    medication: 'Medication',
    availability: 'When can you train?',
    daysPerWeek: 'Days per week',
  },
};
