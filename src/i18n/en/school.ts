export const school = {
  student: {
    tabBar_tsx: {
      report: 'Report',
    },
  },
  classroom: {
    page_tsx: {
      student: 'Student',
      settings: 'Settings',
      support: 'Support',
      done: 'Done',
    },
  },
};
